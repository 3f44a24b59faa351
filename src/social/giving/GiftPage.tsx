import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import { labelCardRarity } from '@/cards/cardLabels';
import { posterHeight } from '@/cards/posterGeometry';
import type { GiftGenus, GiftSample } from '@/contract/gifts';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Text } from '@/foundation/ui/Text';
import { radius, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { SparePoster } from '../spares/SpareSheetParts';
import { spareWords } from '../spares/spareWords';

const { posterWidth, pageGap } = gifts.sheet;
export const giftPageHeight = posterHeight(posterWidth);

type Props = { sample: GiftSample; genus: GiftGenus };

/** One spare: its card, and beside it its kind and origin. */
export const GiftPage = memo(function GiftPage({ sample, genus }: Props) {
  const { t, i18n } = useTranslation();
  const { kind, found } = spareWords(t, i18n.language, sample);
  const scanner = sample.scannedBySelf
    ? ''
    : t('gifts.sheet.scanner', { name: sample.scanner || t('gifts.nameFallback') });
  const spoken = [genus.name, labelCardRarity(t, sample.finish), kind, found, scanner];
  return (
    <View
      accessible
      role="img"
      aria-label={spoken.filter(Boolean).join(', ')}
      style={[styles.page, styles.inPager]}
    >
      <View aria-hidden>
        <SparePoster genus={genus} sample={sample} />
      </View>
      <View style={styles.words} aria-hidden>
        <Words style={styles.kind}>{kind}</Words>
        <Words style={styles.fact}>{found}</Words>
        <Words style={styles.fact}>{scanner}</Words>
      </View>
    </View>
  );
});

const Words = ({ style, children }: { style: object; children: string }) =>
  children !== '' && (
    <FitWrapText style={style} lines={2}>
      {children}
    </FitWrapText>
  );

/** Shown instead of the pages when no spare is left. */
export function NothingToGive({ name }: { name: string }) {
  const { t } = useTranslation();
  return (
    <View style={[styles.page, styles.nothing]}>
      <Text style={styles.none}>{t('gifts.sheet.none', { name })}</Text>
    </View>
  );
}

export function GiftPagePlaceholder() {
  return (
    <View style={styles.page} aria-busy>
      <CardPosterSkeleton width={posterWidth} />
      <View style={styles.words}>
        <View style={[styles.bar, styles.longBar]} />
        <View style={styles.bar} />
        <View style={styles.bar} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', height: giftPageHeight, gap: pageGap },
  inPager: { marginHorizontal: screenGutter },
  words: { flex: 1, justifyContent: 'center', gap: space.sm },
  kind: { ...type.bodyStrong, color: colors.text },
  fact: { ...type.caption, color: colors.textMuted },
  nothing: { alignItems: 'center', justifyContent: 'center' },
  none: { ...type.body, flexShrink: 1, color: colors.textBody, textAlign: 'center' },
  bar: {
    width: '60%',
    height: type.caption.fontSize,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  longBar: { width: '90%' },
});
