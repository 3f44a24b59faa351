import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { radius } from '@/tokens/layout';
import { posterLight, posterReveal, posterStarPath } from '@/tokens/posterTokens';
import {
  type PosterSpark,
  posterFinish,
  posterPresetFor,
  posterPx,
  posterSparkSet,
  posterTagsBottom,
} from '../posterGeometry';
import { appear, type PosterRevealTracks } from './posterTracks';

type Props = { width: number; artH: number; tier: number; reveal?: PosterRevealTracks };

const starBox = 20;
const minDotRadius = 1;

/** The tier's dots or stars of light: one drawing at rest, a layer for each during a reveal. */
export const Sparks = memo(function Sparks({ width, artH, tier, reveal }: Props) {
  const sparks = posterSparkSet(posterFinish(tier)).map((spark) => placed(spark, width, artH));
  if (sparks.length === 0) return null;
  if (!reveal) {
    return (
      <Svg width={width} height={artH} style={styles.spark}>
        {sparks.map((spark) => (
          <G key={spark.x} x={spark.x} y={spark.y}>
            <Shape {...spark} />
          </G>
        ))}
      </Svg>
    );
  }
  return sparks.map((spark, index) => {
    const { x, y, half, star } = spark;
    const box = { left: x - half, top: y - half, width: 2 * half, height: 2 * half };
    const look = appear(reveal.sparks[index], posterReveal.sparks.scaleFrom);
    return (
      <Animated.View key={x} style={[styles.spark, !star && styles.dot, box, look]}>
        {star && (
          <Svg width={2 * half} height={2 * half}>
            <G x={half} y={half}>
              <Shape {...spark} />
            </G>
          </Svg>
        )}
      </Animated.View>
    );
  });
});

type Placed = { x: number; y: number; half: number; star: boolean };

/** In pixels. The topmost ones would shine from behind the corner tags, so they stand below them. */
function placed({ x, y, s, r = 0 }: PosterSpark, width: number, artH: number): Placed {
  const star = s !== undefined;
  const half = star ? posterPx(s, width) / 2 : Math.max(minDotRadius, posterPx(r, width));
  const highest = posterTagsBottom(width, posterPresetFor(width)) + half;
  return { x: x * width, y: Math.max(y * artH, highest), half, star };
}

/** Centred on its origin. */
function Shape({ half, star }: Placed) {
  if (!star) return <Circle r={half} fill={posterLight} />;
  return (
    <G x={-half} y={-half} scale={(2 * half) / starBox}>
      <Path d={posterStarPath} fill={posterLight} />
    </G>
  );
}

const styles = StyleSheet.create({
  spark: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
  dot: { borderRadius: radius.pill, backgroundColor: posterLight },
});
