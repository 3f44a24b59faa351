import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { radius } from '@/tokens/layout';
import { posterLight, posterReveal, posterStarPath } from '@/tokens/posterTokens';
import { appear, type PosterRevealTracks } from './posterTracks';
import { type PlacedSpark, placedSparks, starBox } from './sparkPlaces';

type Props = { width: number; artH: number; tier: number; reveal?: PosterRevealTracks };

/** The tier's dots or stars of light: one SVG at rest, one view for each during a reveal. */
export const Sparks = memo(function Sparks({ width, artH, tier, reveal }: Props) {
  const sparks = placedSparks(tier, width, artH);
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

/** Centred on its origin. */
function Shape({ half, star }: PlacedSpark) {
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
