import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { color: string; thickness?: number; orientation?: 'horizontal' | 'vertical' };

const maxDashes = 400;
const dash = space.xs;

/** Marks inferred data. Fills its parent along its direction. */
export const DashedLine = memo(function DashedLine({
  color,
  thickness = stroke.base,
  orientation = 'horizontal',
}: Props) {
  const [length, setLength] = useState(0);
  const flat = orientation === 'horizontal';
  const count = Math.min(maxDashes, Math.ceil(length / (2 * dash)));
  const track = flat ? styles.flat : styles.upright;
  const mark = flat ? { width: dash, height: thickness } : { width: thickness, height: dash };
  return (
    <View
      style={[styles.track, track]}
      onLayout={({ nativeEvent: { layout } }) =>
        setLength(Math.round(flat ? layout.width : layout.height))
      }
    >
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: dashes are identified by position
        <View key={index} style={[styles.dash, mark, { backgroundColor: color }]} />
      ))}
    </View>
  );
});

type RailProps = { dashed: boolean; width: number; style?: StyleProp<ViewStyle> };

/** A line at the side of evidence, or a dashed one at the side of inferred data. */
export const Rail = ({ dashed, width, style }: RailProps) => (
  <View style={[{ width }, !dashed && styles.solid, style]}>
    {dashed && <DashedLine orientation="vertical" thickness={width} color={colors.inferredInk} />}
  </View>
);

const styles = StyleSheet.create({
  track: { overflow: 'hidden', gap: dash, pointerEvents: 'none' },
  flat: { flexDirection: 'row', width: '100%' },
  // Out of the flow: on phones, the dashes would keep their parent from ever getting shorter.
  upright: StyleSheet.absoluteFill,
  dash: { flexShrink: 0 },
  solid: { backgroundColor: colors.confirmedInk },
});
