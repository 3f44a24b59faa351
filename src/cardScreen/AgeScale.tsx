import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { AgeRange } from '@/cards/cardAge';
import { ageScaleHeight, ageSegmentLabelMinWidth, ageSegmentMinWidth } from '@/cards/cardMeasures';
import { type AgeSegment, ageSegments } from '@/cards/eras';
import { formatMa } from '@/cards/numberTexts';
import { Text } from '@/foundation/ui/Text';
import { radius, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** Width of each era in whole pixels, in proportion to its duration, with a visible minimum. */
export function segmentWidths(segments: readonly AgeSegment[], track: number): number[] {
  const total = segments.reduce((sum, { spanMa }) => sum + spanMa, 0);
  return segments.map(({ spanMa }) =>
    Math.max(ageSegmentMinWidth, Math.round((spanMa / total) * track)),
  );
}

/** The eras that an age range spans, to scale. */
export const AgeScale = memo(function AgeScale({ olderMa, youngerMa }: AgeRange) {
  const { t, i18n } = useTranslation();
  const [track, setTrack] = useState(0);
  const segments = ageSegments(olderMa, youngerMa);
  if (segments.length === 0) return null;

  const widths = track > 0 ? segmentWidths(segments, track) : [];
  const isNarrow = (index: number) => (widths[index] ?? 0) < ageSegmentLabelMinWidth;
  const narrow = widths.length > 0 ? segments.filter((_, index) => isNarrow(index)) : [];
  const [from, to] = [olderMa, youngerMa].map((ma) => formatMa(ma, i18n.language));
  const eras = segments.map(({ token }) => t(token.i18nKey)).join(', ');
  return (
    <View
      accessible
      aria-label={`${t('album.ageRange', { from, to })}. ${eras}`}
      style={styles.scale}
    >
      <View
        style={styles.track}
        onLayout={({ nativeEvent }) => setTrack(Math.round(nativeEvent.layout.width))}
      >
        {widths.map((width, index) => (
          <View
            key={segments[index]?.key}
            style={[styles.segment, { width, backgroundColor: segments[index]?.token.ink }]}
          />
        ))}
      </View>
      <View style={styles.codes}>
        {widths.map((width, index) => (
          <View key={segments[index]?.key} style={{ width }}>
            {!isNarrow(index) && (
              <Text style={[styles.code, { color: segments[index]?.token.ink }]}>
                {segments[index]?.token.code}
              </Text>
            )}
          </View>
        ))}
      </View>
      {narrow.length > 0 && (
        <Text style={styles.others} numberOfLines={1}>
          {narrow.map(({ token }) => token.code).join(' · ')}
        </Text>
      )}
      <View style={styles.bounds}>
        <Text style={styles.bound}>{from}</Text>
        <Text style={styles.bound}>
          {to} <Text style={styles.unit}>{t('card.ageUnit')}</Text>
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  scale: { gap: space.xs },
  track: {
    flexDirection: 'row',
    gap: stroke.hair,
    height: ageScaleHeight,
    overflow: 'hidden',
    borderRadius: radius.sm,
    backgroundColor: colors.bg,
  },
  segment: { flexShrink: 0 },
  codes: { flexDirection: 'row', gap: stroke.hair, minHeight: type.tick.lineHeight },
  code: { ...type.tick, textAlign: 'center' },
  others: { ...type.tick, color: colors.textDim },
  bounds: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline' },
  bound: { ...type.readout, color: colors.textBody },
  unit: { ...type.micro, color: colors.textDim },
});
