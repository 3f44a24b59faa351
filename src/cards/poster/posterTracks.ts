import type { Animated } from 'react-native';

/** A value that runs from 0 to 1 as its owner animates it. */
export type Progress = Animated.Value | Animated.AnimatedInterpolation<number>;

/** What drives a poster's reveal; the poster only turns the values into looks. */
export type PosterRevealTracks = {
  figure: Progress;
  plate: Progress;
  finish: Progress;
  /** One for each spark of the brightest tier. */
  sparks: readonly Progress[];
  rarity: Progress;
  glow: Progress;
  glint: Progress;
  seal: Progress;
};

/** Maps the value's run to looks, evenly spaced; both kinds of value can, their types just differ. */
export const along = <T extends number | string>(value: Progress, ...outputRange: T[]) =>
  (value as Animated.Value).interpolate({
    inputRange: outputRange.map((_, index) => index / (outputRange.length - 1)),
    outputRange,
  });

/** Fades in while growing or shrinking to full size; at rest without a value. */
export const appear = (value: Progress | undefined, scaleFrom: number) =>
  value && { opacity: value, transform: [{ scale: along(value, scaleFrom, 1) }] };
