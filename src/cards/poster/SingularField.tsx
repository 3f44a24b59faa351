import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { posterHolo, posterSingularField } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import { cssGradientLine } from '../posterPaths';
import { useSvgId } from './useSvgId';

type Props = { width: number; height: number; field: string };

/** The top tier's field: its era's colour with a sheen across it. */
export const SingularField = memo(function SingularField({ width, height, field }: Props) {
  const id = useSvgId();
  return (
    <Svg width={width} height={height} style={styles.fill}>
      <Defs>
        <LinearGradient
          id={id}
          gradientUnits="userSpaceOnUse"
          {...cssGradientLine(posterHolo.angleDeg, width, height)}
        >
          {posterSingularField.map(({ offset, toward, mix }) => (
            <Stop
              key={offset}
              offset={offset}
              stopColor={toward ? mixInk(field, toward, mix) : field}
            />
          ))}
        </LinearGradient>
      </Defs>
      <Rect width={width} height={height} fill={`url(#${id})`} />
    </Svg>
  );
});

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, left: 0 } });
