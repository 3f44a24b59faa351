import { useEffect, useState } from 'react';
import { Animated, type DimensionValue, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CardPosterSkeleton } from '@/cards/CardPosterSkeleton';
import {
  skeletonNameWidth,
  skeletonOpacityMin,
  skeletonRowCount,
  skeletonRowWidth,
  skeletonSubtitleWidth,
  typeBarHeight,
} from '@/cards/cardMeasures';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { fadesAsOne } from '@/foundation/ui/fadesAsOne';
import { breathe, play } from '@/foundation/ui/motion';
import { columnWidth, duration, radius, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight } from '@/tokens/palette';

const lines: { width: DimensionValue; height: number }[] = [
  { width: skeletonNameWidth, height: lineHeight.display },
  { width: skeletonSubtitleWidth, height: lineHeight.caption },
  ...Array.from({ length: skeletonRowCount }, () => ({
    width: skeletonRowWidth,
    height: lineHeight.body,
  })),
] as const;

export function CardSkeleton({ accessibilityLabel }: { accessibilityLabel: string }) {
  const width = columnWidth(useWindowDimensions().width, { columns: 1, gap: 0 });
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(reduceMotion ? skeletonOpacityMin : 1));
  useEffect(() => {
    opacity.setValue(reduceMotion ? skeletonOpacityMin : 1);
    if (reduceMotion) return;
    const pulse = breathe(opacity, { low: skeletonOpacityMin, halfMs: duration.scanSweep / 2 });
    return play(pulse);
  }, [opacity, reduceMotion]);
  return (
    <Animated.View
      {...fadesAsOne}
      accessible
      aria-busy
      aria-label={accessibilityLabel}
      style={{ opacity }}
    >
      <View style={styles.bar} />
      <View style={styles.content}>
        <CardPosterSkeleton width={width} />
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: lines are identified by position
          <View key={index} style={[styles.line, line]} />
        ))}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: { height: typeBarHeight, backgroundColor: colors.surfaceMuted },
  content: { gap: space.md, paddingHorizontal: screenGutter, paddingVertical: space.lg },
  line: { borderRadius: radius.sm, backgroundColor: colors.surfaceMuted },
});
