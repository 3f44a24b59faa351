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

/** The author of a creature's image, if the licence requires a credit. */
export function figureCredit(t: Translate, { silhouette }: PoolEntry): string | null {
  const author = silhouetteCredit(silhouette);
  return author && t('card.imageAttribution', { author, license: silhouette?.licenseCode ?? '' });
}

type PlateProps = {
  item: PoolEntry;
  /** Duration of the colour change when the player gets the creature. */
  inkMs?: number;
  side?: number;
  /** Announces the name of a creature that the player does not have yet. */
  named?: boolean;
};

/** A creature of the point: its picture if the player has it, else its silhouette. */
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

/** Fits "Stenopterygius", which is too wide for a plate at full size. */
const leastName = 0.6;

/** The name below a plate; empty until the player has the creature. */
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
