import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import type { DrumCandidate } from '@/contract/mapPoints';
import { FitText } from '@/foundation/ui/FitText';
import { useFadeOnChange } from '@/foundation/ui/useFadeOnChange';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLocaleStore } from '@/i18n/localeStore';
import type { Translate } from '@/i18n/translate';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { silhouetteCredit, silhouetteImageUrl } from './assetUrls';
import { PreviewPlate } from './PreviewPlate';
import { pictureCredit } from './pictureCredit';
import { monogram, taxonDisplayName } from './taxonNames';

const { plate } = sheets.point.pool;
const isOwned = ({ ownedCopies }: DrumCandidate) => ownedCopies > 0;

export function useShownName({ taxonName: name, vernacularName }: DrumCandidate) {
  const lang = useLocaleStore((locale) => locale.lang);
  return taxonDisplayName({ name, vernacularName }, lang);
}

/** The author of a creature's image, if the licence requires a credit. */
export function figureCredit(t: Translate, { silhouette }: DrumCandidate): string | null {
  const author = silhouetteCredit(silhouette);
  return author && pictureCredit(t, author, silhouette?.licenseCode ?? null);
}

type PlateProps = {
  item: DrumCandidate;
  /** Duration of the colour change when the player gets the creature. */
  inkMs?: number;
  side?: number;
  background?: string;
  /** Announces the name of a creature that the player does not have yet. */
  named?: boolean;
};

/** A creature that the point may hold: its picture if the player has it, else its silhouette. */
export function PoolPlate(props: PlateProps) {
  const { item, inkMs, side = plate, background, named = false } = props;
  const { t } = useTranslation();
  const { primary } = useShownName(item);
  const owned = isOwned(item);
  return (
    <PreviewPlate
      look="field"
      side={side}
      background={background}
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
export function PoolName({ item, inkMs }: { item: DrumCandidate; inkMs: number }) {
  const { primary } = useShownName(item);
  const name = isOwned(item) ? primary : '';
  const opacity = useFadeOnChange(name, inkMs);
  const scale = useFontScale();
  return (
    <Animated.View aria-hidden style={[styles.name, { opacity }]}>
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
