import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { colors } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';

type Props = {
  index: number;
  count: number;
  distMin: number;
  distMax: number;
  /** From 0 to 1 over the spark's lifetime. */
  progress: Animated.Value;
  ink: string;
};

const { sizeMin, sizeMax, whiteEvery, scaleFrom, fadeFrom } = reveal.sparks;
const goldenAngle = Math.PI * (3 - Math.sqrt(5));
const sizes = 4;

/**
 * The spark's end point, relative to the burst's centre. Neighbouring sparks get different
 * directions.
 */
function sparkPath({ index, count, distMin, distMax }: Omit<Props, 'progress' | 'ink'>) {
  const spread = count > 1 ? ((7 * index) % count) / (count - 1) : 0;
  const distance = distMin + (distMax - distMin) * spread;
  const angle = index * goldenAngle;
  return { x: Math.cos(angle) * distance, y: Math.sin(angle) * distance };
}

/** One spark of a burst. Its parent is a view of size 0 at the burst's centre. */
export const Spark = memo(function Spark({ progress, ink, ...place }: Props) {
  const { index } = place;
  const side = sizeMin + ((sizeMax - sizeMin) * (index % sizes)) / (sizes - 1);
  const { x, y } = sparkPath(place);
  const along = (from: number, to: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return (
    <Animated.View
      style={[
        styles.spark,
        {
          left: -side / 2,
          top: -side / 2,
          width: side,
          height: side,
          backgroundColor: (index + 1) % whiteEvery === 0 ? colors.white : ink,
          opacity: progress.interpolate({
            inputRange: [0, 0.001, fadeFrom, 1],
            outputRange: [0, 1, 1, 0],
          }),
          transform: [
            { translateX: along(0, x) },
            { translateY: along(0, y) },
            { rotate: '45deg' },
            { scale: along(scaleFrom, 1) },
          ],
        },
      ]}
    />
  );
});

const styles = StyleSheet.create({ spark: { position: 'absolute', pointerEvents: 'none' } });
