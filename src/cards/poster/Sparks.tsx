import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { radius } from '@/foundation/tokens/layout';
import { type PosterSpark, posterFinish, posterPx, posterSparkSet } from '../posterGeometry';
import { posterLight, posterReveal, posterStarPath } from '../posterTokens';
import { appear, type PosterRevealTracks } from './posterTracks';

type Props = { width: number; artH: number; tier: number; reveal?: PosterRevealTracks };

const starBox = 20;
const minDotRadius = 1;

/** The tier's dots or stars of light: one drawing at rest, a layer for each during a reveal. */
export const Sparks = memo(function Sparks({ width, artH, tier, reveal }: Props) {
  const sparks = posterSparkSet(posterFinish(tier));
  if (sparks.length === 0) return null;
  if (!reveal) {
    return (
      <Svg width={width} height={artH} style={styles.spark}>
        {sparks.map((spark) => (
          <G key={`${spark.x}`} x={spark.x * width} y={spark.y * artH}>
            <Shape spark={spark} width={width} />
          </G>
        ))}
      </Svg>
    );
  }
  return sparks.map((spark, index) => {
    const half = halfSide(spark, width);
    const box = { left: spark.x * width - half, top: spark.y * artH - half, width: 2 * half };
    const look = appear(reveal.sparks[index], posterReveal.sparks.scaleFrom);
    return (
      <Animated.View
        key={`${spark.x}`}
        style={[styles.spark, spark.s === undefined && styles.dot, box, { height: 2 * half }, look]}
      >
        {spark.s !== undefined && (
          <Svg width={2 * half} height={2 * half}>
            <G x={half} y={half}>
              <Shape spark={spark} width={width} />
            </G>
          </Svg>
        )}
      </Animated.View>
    );
  });
});

function halfSide({ s, r = 0 }: PosterSpark, width: number): number {
  return s === undefined ? Math.max(minDotRadius, posterPx(r, width)) : posterPx(s, width) / 2;
}

/** Centred on its origin. */
function Shape({ spark, width }: { spark: PosterSpark; width: number }) {
  const half = halfSide(spark, width);
  if (spark.s === undefined) return <Circle r={half} fill={posterLight} />;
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
