import { memo, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Badge } from '@/contract/badges';
import { clamp01 } from '@/foundation/clamp01';
import { stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { badgesScreen } from '@/tokens/screens';
import { stepsPosition, stepsSegments } from './badgeState';

type Props = {
  badge: Badge;
  /** Without it the strip fills the available width. */
  width?: number;
  /** Animated fill, in segments. */
  position?: Animated.Value;
};

const { height, gap, radius, maxSegments } = badgesScreen.strip;

/**
 * Progress to the top grade: one segment per grade, or a single one if there are too many grades.
 */
export const BadgeSteps = memo(function BadgeSteps({ badge, width, position }: Props) {
  const [measured, setMeasured] = useState(0);
  const segments = stepsSegments(badge.maxGrade, maxSegments);
  const segment = ((width ?? measured) - (segments - 1) * gap) / segments;
  // Slightly more than the segment's width, because rounding can leave a sliver visible.
  const empty = -segment - stroke.hair;
  const filled = stepsPosition(badge, maxSegments);
  return (
    <View
      aria-hidden
      style={[styles.strip, { width }]}
      onLayout={width === undefined ? (e) => setMeasured(e.nativeEvent.layout.width) : undefined}
    >
      {Array.from({ length: segments }, (_, index) => {
        const translateX = position
          ? position.interpolate({
              inputRange: [index, index + 1],
              outputRange: [empty, 0],
              extrapolate: 'clamp',
            })
          : empty * (1 - clamp01(filled - index));
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: segments are identified by position
          <View key={index} style={styles.track}>
            {segment > 0 && (
              <Animated.View
                // After an animation, phones would ignore the plain transform, and so later progress.
                key={position ? 'rises' : 'rests'}
                style={[styles.fill, { transform: [{ translateX }] }]}
              />
            )}
          </View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap, height },
  track: { flex: 1, borderRadius: radius, overflow: 'hidden', backgroundColor: colors.xpTrack },
  fill: { ...StyleSheet.absoluteFill, backgroundColor: colors.xpFill },
});
