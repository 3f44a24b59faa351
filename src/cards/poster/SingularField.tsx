import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Stop, type StopProps } from 'react-native-svg';
import { posterGeom, posterHolo, posterSingularField } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import { cssGradientLine } from '../posterPaths';
import { useSvgId } from './useSvgId';

type Props = { width: number; height: number; field: string };

/** The top tier's background: its era's colour with a sheen across it. */
export const SingularField = memo(function SingularField({ width, height, field }: Props) {
  const id = useSvgId();
  return (
    <Svg width={width} height={height} style={styles.fill}>
      <Defs>
        <Sheen
          {...{ id, width, height }}
          stop={({ toward, mix }) => ({ stopColor: toward ? mixInk(field, toward, mix) : field })}
        />
      </Defs>
      <Path d={fieldPath(width, height)} fill={`url(#${id})`} />
    </Svg>
  );
});

type SheenProps = {
  id: string;
  width: number;
  height: number;
  stop: (color: (typeof posterSingularField)[number]) => Omit<StopProps, 'offset'>;
};

/** The gradient of the top tier's sheen. */
export const Sheen = ({ id, width, height, stop }: SheenProps) => (
  <LinearGradient
    id={id}
    gradientUnits="userSpaceOnUse"
    {...cssGradientLine(posterHolo.angleDeg, width, height)}
  >
    {posterSingularField.map((color) => (
      <Stop key={color.offset} offset={color.offset} {...stop(color)} />
    ))}
  </LinearGradient>
);

/**
 * Inset from the card's edges beneath the dark plate. Otherwise a coloured hairline would frame the
 * plate.
 */
function fieldPath(width: number, height: number): string {
  const inset = 1;
  const corner = posterGeom.cornerRadius * width;
  const { h, slant } = posterGeom.plate;
  const covered = height * (1 - h * (1 - slant)) + 2 * inset;
  const [right, bottom] = [width - inset, height - inset];
  return [
    `M0 0H${width}V${covered}H${right}V${bottom - corner}`,
    `A${corner} ${corner} 0 0 1 ${right - corner} ${bottom}H${inset + corner}`,
    `A${corner} ${corner} 0 0 1 ${inset} ${bottom - corner}V${covered}H0Z`,
  ].join('');
}

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, left: 0 } });
