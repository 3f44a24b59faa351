import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { size: number; width?: number; height?: number; color?: string; step?: number };

function lines(length: number, step: number): number[] {
  const count = Math.floor(length / step);
  if (!(step > 0) || !Number.isFinite(count)) return [];
  return Array.from({ length: Math.max(0, count) }, (_, index) => (index + 1) * step);
}

export const HatchGrid = memo(function HatchGrid({
  size,
  width = size,
  height = size,
  color = colors.hatchLine,
  step = space.sm,
}: Props) {
  const paths = [
    ...lines(width, step).map((x) => `M${x} 0V${height}`),
    ...lines(height, step).map((y) => `M0 ${y}H${width}`),
  ];
  if (paths.length === 0) return null;
  return (
    <Svg width={width} height={height} style={styles.grid}>
      <Path d={paths.join('')} stroke={color} strokeWidth={stroke.hair} />
    </Svg>
  );
});

const styles = StyleSheet.create({
  grid: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
