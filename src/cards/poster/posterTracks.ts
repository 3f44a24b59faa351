import type { Animated } from 'react-native';

/** An animated value from 0 to 1. */
export type Progress = Animated.Value | Animated.AnimatedInterpolation<number>;

/** Animated values of a poster's reveal. The caller runs them; the poster maps them to styles. */
export type PosterRevealTracks = {
  figure: Progress;
  plate: Progress;
  finish: Progress;
  /** One for each spark of the top tier. */
  sparks: readonly Progress[];
  rarity: Progress;
  glow: Progress;
  glint: Progress;
  seal: Progress;
};

/**
 * Interpolates a value to evenly spaced outputs. The cast is safe: `Value` and
 * `AnimatedInterpolation` both have `interpolate`.
 */
export const interpolate = <T extends number | string>(value: Progress, ...outputRange: T[]) =>
  (value as Animated.Value).interpolate({
    inputRange: outputRange.map((_, index) => index / (outputRange.length - 1)),
    outputRange,
  });

/** Style that fades in while scaling to full size. Undefined without a value. */
export const appear = (value: Progress | undefined, scaleFrom: number) =>
  value && { opacity: value, transform: [{ scale: interpolate(value, scaleFrom, 1) }] };
