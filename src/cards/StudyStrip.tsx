import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { segStrip } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import type { Progress } from './poster/posterTracks';
import { Seg } from './Seg';
import { type StudyStarSize, StudyStars } from './StudyStars';

type Props = {
  step: number;
  /** Samples collected for the next study step, which needs `need`. */
  samples: number;
  need?: number | null;
  size?: StudyStarSize;
  /** Animates the newest sample. */
  pour?: Progress | null;
  style?: StyleProp<ViewStyle>;
};

/** The study stars, and a cell for each sample that the next star needs. */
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
          <Seg
            // biome-ignore lint/suspicious/noArrayIndexKey: cells are identified by position
            key={index}
            ink={index < filled ? colors.text : null}
            fill={index === filled - 1 ? pour : null}
          />
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center' },
  cells: {
    flex: 1,
    flexDirection: 'row',
    marginLeft: study.stripGap,
    gap: segStrip.gap,
  },
});
