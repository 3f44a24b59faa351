import { memo } from 'react';
import { type Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { type GrainPrimitive, type GrainShape, grainShapes } from '@/cards/grainShapes';
import { TrackedView } from '@/platform/follow/TrackedView';
import {
  sweepGrainMinDot,
  sweepGrainMinStroke,
  sweepGrainSettle,
  sweepGrainWindow,
} from '@/tokens/sweep';

type Props = {
  kind: GrainShape;
  /** How far the grain has built up, and the density of this rock's grain: 0 to 1. */
  built: number;
  density: number;
  sweepX: Animated.Value;
  width: number;
  height: number;
  ink: string;
  inkAlt: string;
  weight: number;
  reduceMotion: boolean;
};

type Box = { width: number; height: number; weight: number; ink: string; inkAlt: string };

/** The texture of the rock. Its marks light up where the probe passes. */
export const ScanSweepGrain = memo(function ScanSweepGrain(props: Props) {
  const { kind, built, density, sweepX, width, height, reduceMotion } = props;
  const marks = grainShapes[kind];
  if (!marks?.length || built <= 0 || !(width > 0) || !(height > 0)) return null;
  const reach = Math.min(0.5, sweepGrainWindow / width);
  const peak = built * density;
  return marks.map((mark, index) => {
    const look = grainLook(mark, props);
    if (!look) return null;
    // biome-ignore lint/suspicious/noArrayIndexKey: marks have no ids and never change places
    if (reduceMotion) return <View key={index} style={[styles.mark, look, { opacity: peak }]} />;
    const x = mark.kind === 'bar' ? (mark.x0 + mark.x1) / 2 : mark.cx;
    return (
      <TrackedView
        // biome-ignore lint/suspicious/noArrayIndexKey: marks have no ids and never change places
        key={index}
        value={sweepX}
        opacity={shine(x, reach, peak)}
        style={[styles.mark, look]}
      />
    );
  });
});

/** Full brightness at the probe, slightly darker away from it. */
const shine = (x: number, reach: number, peak: number) => {
  const rest = peak * sweepGrainSettle;
  return { from: [x - reach, x, x + reach], to: [rest, peak, rest] };
};

function grainLook(mark: GrainPrimitive, box: Box): ViewStyle | null {
  const { width, height, weight, ink, inkAlt } = box;
  const heavy = Math.max(sweepGrainMinStroke, weight);
  const dotAtLeast = (size: number) => Math.max(sweepGrainMinDot, size);
  const centred = (cx: number, cy: number, w: number, h: number): ViewStyle => ({
    left: cx * width - w / 2,
    top: cy * height - h / 2,
    width: w,
    height: h,
  });
  switch (mark.kind) {
    case 'dot': {
      const side = dotAtLeast(mark.d * width);
      return {
        ...centred(mark.cx, mark.cy, side, side),
        borderRadius: side / 2,
        backgroundColor: ink,
      };
    }
    case 'bar': {
      const thick = Math.max(sweepGrainMinStroke, mark.h);
      const middle = (mark.x0 + mark.x1) / 2;
      const long = (mark.x1 - mark.x0) * width;
      return { ...centred(middle, mark.cy, long, thick), backgroundColor: ink };
    }
    case 'line': {
      const thick = Math.max(sweepGrainMinStroke, mark.w ?? weight);
      return {
        ...centred(mark.cx, mark.cy, mark.len * width, thick),
        backgroundColor: ink,
        transform: [{ rotate: `${mark.angle}deg` }],
      };
    }
    case 'oval': {
      const [w, h] = [dotAtLeast(mark.w * width), dotAtLeast(mark.h * height)];
      const fill = mark.ring ? { borderWidth: weight, borderColor: ink } : { backgroundColor: ink };
      return { ...centred(mark.cx, mark.cy, w, h), borderRadius: Math.max(w, h) / 2, ...fill };
    }
    case 'tile': {
      const [w, h] = [dotAtLeast(mark.w * width), dotAtLeast(mark.h * height)];
      return {
        ...centred(mark.cx, mark.cy, w, h),
        borderRadius: heavy,
        borderWidth: heavy,
        borderColor: mark.tone === 2 ? inkAlt : ink,
        transform: [{ rotate: `${mark.angle}deg` }],
      };
    }
    case 'arc': {
      const side = 2 * dotAtLeast(mark.r * width);
      return {
        ...centred(mark.cx, mark.cy, side, side),
        borderRadius: side / 2,
        borderWidth: heavy,
        borderColor: ink,
      };
    }
    default:
      return null;
  }
}

const styles = StyleSheet.create({ mark: { position: 'absolute' } });
