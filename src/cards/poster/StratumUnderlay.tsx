import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Defs, Path, Rect } from 'react-native-svg';
import { stroke } from '@/tokens/layout';
import { posterGeom, posterInk, posterLight } from '@/tokens/posterTokens';
import { mixInk } from '../eraColors';
import { posterLayerHatch } from '../posterPaths';
import { Sheen } from './SingularField';
import { useSvgId } from './useSvgId';

/** `height` is that of the art area. `bleed` extends it below the plate's slanted edge. */
type Props = { width: number; height: number; bleed: number; field: string; glare: boolean };

/** A cross-section through rock. */
export const StratumUnderlay = memo(function StratumUnderlay({
  width,
  height,
  bleed,
  field,
  glare,
}: Props) {
  const id = useSvgId();
  const hatch = posterLayerHatch(width, height + bleed);
  const { alpha, diagAlpha } = posterGeom.layerHatch;
  return (
    <Svg width={width} height={height + bleed} style={styles.fill}>
      {posterGeom.layers.map(({ from, to, toward, mix }) => (
        <Rect
          key={from}
          y={from * height}
          width={width}
          height={(to - from) * height + (to === 1 ? bleed : 0)}
          fill={toward ? mixInk(field, toward, mix) : field}
        />
      ))}
      <Path
        d={hatch.horizontal}
        stroke={posterInk}
        strokeOpacity={alpha}
        strokeWidth={stroke.hair}
      />
      <Path
        d={hatch.diagonal}
        stroke={posterLight}
        strokeOpacity={diagAlpha}
        strokeWidth={stroke.hair}
      />
      {glare && (
        <>
          <Defs>
            <Sheen
              {...{ id, width, height }}
              stop={({ toward, mix }) => ({
                stopColor: toward ?? posterLight,
                stopOpacity: toward ? mix : 0,
              })}
            />
          </Defs>
          <Rect width={width} height={height + bleed} fill={`url(#${id})`} />
        </>
      )}
    </Svg>
  );
});

const styles = StyleSheet.create({ fill: { position: 'absolute', top: 0, left: 0 } });
