import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Text } from '@/foundation/ui/Text';
import { space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  width: number;
  top: number;
  height: number;
  length: number;
  side: 1 | -1;
  km: number | null;
  distanceLabel: (km: number) => string;
};

const markEveryKm = 1000;
const lineRatio = 0.38;
/** Fits "10000 km". */
const labelWidth = 7 * space.sm;

/**
 * An arrow on a scale: how far and from which direction the land has drifted since its rock formed.
 */
export const DriftField = memo(function DriftField(props: Props) {
  const { width, top, height, length, side, km, distanceLabel } = props;
  if (!(length > 0) || !(width > 0) || !(height > 0)) return null;
  const left = (width - length) / 2;
  const y = top + lineRatio * height;
  const [tail, head] = side === 1 ? [left, left + length] : [left + length, left];
  const marks = km === null ? [] : marksOf(km).map((at) => tail + side * (at / km) * length);
  const last = marks.at(-1);
  const labelLeft = (at: number) => (side === 1 ? at - labelWidth / 2 : at);
  const tip = space.sm;
  const half = tip / 2;
  const below = y + space.sm;
  // In a low sky, the label is above the arrow, where the ground does not cover it.
  const isLow = below + type.tick.lineHeight > top + height;
  const labelTop = isLow ? y - half - type.tick.lineHeight : below;
  return (
    <View style={[styles.box, { width, height: top + height }]}>
      <Svg width={width} height={top + height} style={styles.box}>
        <Path
          d={`M${left} ${y}H${left + length}`}
          stroke={colors.inferredInk}
          strokeWidth={stroke.base}
          strokeDasharray="4 3"
        />
        <Path
          d={`M${tail} ${y - half}V${y + half}`}
          stroke={colors.inferredInk}
          strokeWidth={stroke.base}
        />
        <Path
          d={`M${head + side * half} ${y}l${-side * tip} ${-half}v${tip}Z`}
          fill={colors.inferredInk}
        />
        <Path
          d={marks.map((x) => `M${x} ${y + space.xs}v${space.xs}`).join('')}
          stroke={colors.inferredInk}
          strokeWidth={stroke.hair}
        />
      </Svg>
      {last !== undefined && km !== null && (
        <Text
          numberOfLines={1}
          fixed
          style={[
            styles.label,
            // Keeps the label of the longest drifts within the picture.
            { left: Math.min(labelLeft(last), width - labelWidth), top: labelTop },
          ]}
        >
          {distanceLabel(marks.length * markEveryKm)}
        </Text>
      )}
    </View>
  );
});

const marksOf = (km: number) =>
  Array.from({ length: Math.floor(km / markEveryKm) }, (_, index) => (index + 1) * markEveryKm);

const styles = StyleSheet.create({
  box: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
  label: {
    ...type.tick,
    position: 'absolute',
    width: labelWidth,
    textAlign: 'center',
    color: colors.inferredInk,
  },
});
