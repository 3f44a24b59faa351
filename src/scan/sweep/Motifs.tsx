import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { sceneTint } from '@/foundation/sceneTint';
import { type MotifPrimitive, scene } from './sceneGrammar';

const { strokeWeight } = scene;
const rounding = 1e-6;

type Box = { width: number; height: number };

/** The strokes of an environment as views, positioned from the top left corner of a box. */
export function motifNodes(
  motifs: readonly MotifPrimitive[],
  width: number,
  height: number,
  ink: string,
) {
  return motifs.flatMap((motif, index) =>
    shapesOf(motif, { width, height }).map((shape, part) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: strokes have no ids and never change places
      <Shape key={`${index} ${part}`} {...shape} color={sceneTint(ink, motif.alpha)} />
    )),
  );
}

type ShapeProps = { style: ViewStyle; outlined?: boolean; wedge?: boolean };

function shapesOf(motif: MotifPrimitive, { width, height }: Box): ShapeProps[] {
  switch (motif.kind) {
    case 'line': {
      const long = motif.len * width;
      const left = motif.cx * width - long / 2;
      const top = motif.cy * height - strokeWeight / 2;
      const turned = motif.angle ? { transform: [{ rotate: `${motif.angle}deg` }] } : {};
      return [{ style: { left, top, width: long, height: strokeWeight, ...turned } }];
    }
    case 'band': {
      const { x0 = 0, x1 = 1, y0, y1 } = motif;
      const size = { width: (x1 - x0) * width, height: (y1 - y0) * height };
      return [{ style: { left: x0 * width, top: y0 * height, ...size } }];
    }
    case 'dashRow':
      return dashesOf(motif).map((x) => ({
        style: {
          left: x * width,
          top: motif.y * height - strokeWeight / 2,
          width: motif.dash * width,
          height: strokeWeight,
        },
      }));
    case 'dome':
    case 'wedge': {
      const size = { width: motif.w * width, height: motif.h * height };
      const left = motif.cx * width - size.width / 2;
      const top = motif.baseY * height - size.height;
      const box = { left, top, ...size };
      return [motif.kind === 'dome' ? { style: box, outlined: true } : { style: box, wedge: true }];
    }
    default:
      return [];
  }
}

function dashesOf({
  x0,
  x1,
  dash,
  gap,
  phase = 0,
}: Extract<MotifPrimitive, { kind: 'dashRow' }>): number[] {
  const starts: number[] = [];
  for (let x = x0 + phase; x + dash <= x1 + rounding; x += dash + gap) starts.push(x);
  return starts;
}

const Shape = memo(function Shape({
  style,
  outlined,
  wedge,
  color,
}: ShapeProps & { color: string }) {
  const { width, height } = style as Box;
  if (wedge) {
    return (
      <Svg width={width} height={height} style={[styles.shape, style]}>
        <Path d={`M0 ${height}L${width / 2} 0L${width} ${height}Z`} fill={color} />
      </Svg>
    );
  }
  const look = outlined
    ? {
        ...arch,
        borderColor: color,
        borderTopLeftRadius: width / 2,
        borderTopRightRadius: width / 2,
      }
    : { backgroundColor: color };
  return <View style={[styles.shape, style, look]} />;
});

const arch = {
  borderTopWidth: strokeWeight,
  borderLeftWidth: strokeWeight,
  borderRightWidth: strokeWeight,
};

const styles = StyleSheet.create({ shape: { position: 'absolute' } });
