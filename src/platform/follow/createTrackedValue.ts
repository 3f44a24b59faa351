import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

export type FollowProps = {
  value: Animated.Value;
  /** Pixels to the right per unit of the value. */
  shift?: number;
  /** Pixels downwards per unit of the value. */
  drop?: number;
  /** Opacity at ascending values, interpolated linearly and clamped at both ends. */
  opacity?: { from: readonly number[]; to: readonly number[] };
  /** Mirrored horizontally while the value is negative. */
  flips?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** An animated value for `TrackedView`. The native driver moves the views without re-renders. */
export const createTrackedValue = (initial: number): Animated.Value =>
  new Animated.Value(initial, { useNativeDriver: true });
