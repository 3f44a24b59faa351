import { memo } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/tokens/palette';
import { findScreen, study } from '@/foundation/tokens/screens';
import type { Progress } from './poster/posterTracks';
import { type StudyStarSize, StudyStars } from './StudyStars';

type Props = {
  step: number;
  /** Gathered toward the next step, of as many as it needs. */
  samples: number;
  need?: number | null;
  size?: StudyStarSize;
  /** Pours the newest sample in. */
  pour?: Progress | null;
  style?: StyleProp<ViewStyle>;
};

/** The study stars, and a cell for each sample that the next one needs. */
export const StudyStrip = memo(function StudyStrip({
  step,
  samples,
  need,
  size = 'md',
  pour,
  style,
}: Props) {
  const cells = Math.max(0, need ?? 0);
  const filled = Math.min(cells, samples);
  return (
    <View style={[styles.strip, { height: study.star[size].star }, style]}>
      <StudyStars step={step} size={size} />
      <View style={styles.cells}>
        {Array.from({ length: cells }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place in the row
          <View key={index} style={styles.cell}>
            {index < filled && (
              <Animated.View
                style={[styles.fill, pour && index === filled - 1 && { opacity: pour }]}
              />
            )}
          </View>
        ))}
      </View>
    </View>
  );
});

const { height, gap, radius } = findScreen.albumSeg;

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center' },
  cells: { flex: 1, flexDirection: 'row', marginLeft: study.stripGap, gap },
  cell: {
    flex: 1,
    height,
    borderRadius: radius,
    backgroundColor: colors.xpTrack,
    overflow: 'hidden',
  },
  fill: { flex: 1, backgroundColor: colors.text },
});
