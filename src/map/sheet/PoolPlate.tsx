import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { silhouetteCredit, silhouetteImageUrl } from '@/cards/assetUrls';
import { PreviewPlate } from '@/cards/PreviewPlate';
import { monogram, taxonDisplayName } from '@/cards/taxonNames';
import type { PoolEntry } from '@/contract/mapPoints';
import { FitText } from '@/foundation/ui/FitText';
import { useFadeOnChange } from '@/foundation/ui/useFadeOnChange';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLocaleStore } from '@/i18n/localeStore';
import type { Translate } from '@/i18n/translate';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

const { plate } = sheets.point.pool;
const isOwned = ({ ownedCopies }: PoolEntry) => ownedCopies > 0;

export function useShownName({ taxonName: name, vernacularName }: PoolEntry) {
  const lang = useLocaleStore((locale) => locale.lang);
  return taxonDisplayName({ name, vernacularName }, lang);
}

/** The author of a creature's picture, where the licence asks for a credit. */
export function figureCredit(t: Translate, { silhouette }: PoolEntry): string | null {
  const author = silhouetteCredit(silhouette);
  return author && t('card.imageAttribution', { author, license: silhouette?.licenseCode ?? '' });
}

type PlateProps = {
  item: PoolEntry;
  /** How long the ink takes when a creature becomes the player's. */
  inkMs?: number;
  side?: number;
  /** Says the name of a creature that the player does not own yet. */
  named?: boolean;
};

/** A creature of the point: its figure when the player owns it, else its shadow. */
export function PoolPlate({ item, inkMs, side = plate, named = false }: PlateProps) {
  const { t } = useTranslation();
  const { primary } = useShownName(item);
  const owned = isOwned(item);
  return (
    <PreviewPlate
      look="field"
      side={side}
      background={colors.plate}
      silhouetteUrl={silhouetteImageUrl(item.silhouette, side)}
      tint={owned ? colors.text : colors.silhouetteShadow}
      monogram={owned ? monogram(item.taxonName) : '?'}
      hatched={item.kind !== 'CONFIRMED'}
      inkFadeMs={inkMs}
      accessibilityLabel={owned || named ? primary : t('map.pool.unknownA11y')}
    />
  );
}

/** Enough for "Stenopterygius", which a plate is too narrow for otherwise. */
const leastName = 0.6;

/** The name under a plate; empty until the player owns the creature. */
export function PoolName({ item, inkMs }: { item: PoolEntry; inkMs: number }) {
  const { primary } = useShownName(item);
  const name = isOwned(item) ? primary : '';
  const opacity = useFadeOnChange(name, inkMs);
  const scale = useFontScale();
  return (
    <Animated.View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.name, { opacity }]}
    >
      <FitText style={styles.nameText} minScale={leastName / scale}>
        {name}
      </FitText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  name: { width: plate },
  nameText: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
