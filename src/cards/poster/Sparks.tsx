import { memo } from 'react';
import { Animated, StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { posterLight, posterReveal } from '@/tokens/posterTokens';
import { appear, type PosterRevealTracks } from './posterTracks';
import { placedSparks, sparksPath } from './sparkPlaces';

type Props = { width: number; artH: number; tier: number; reveal?: PosterRevealTracks };

/** The tier's dots or stars of light: one SVG at rest, one for each during a reveal. */
export const Sparks = memo(function Sparks({ width, artH, tier, reveal }: Props) {
  const sparks = placedSparks(tier, width, artH);
  if (sparks.length === 0) return null;
  if (!reveal) {
    return (
      <Svg width={width} height={artH} style={styles.spark}>
        <Path d={sparksPath(sparks)} fill={posterLight} />
      </Svg>
    );
  }
  return sparks.map((spark, index) => {
    const { x, y, half } = spark;
    const look = appear(reveal.sparks[index], posterReveal.sparks.scaleFrom);
    // On phones, `Svg` rounds its size down, which would cut off the tips at two sides.
    const side = Math.ceil(2 * half);
    return (
      <Animated.View key={x} style={[styles.spark, { left: x - half, top: y - half }, look]}>
        <Svg width={side} height={side}>
          <Path d={sparksPath([{ ...spark, x: half, y: half }])} fill={posterLight} />
        </Svg>
      </Animated.View>
    );
  });
});

const styles = StyleSheet.create({
  spark: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
