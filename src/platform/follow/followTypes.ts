import type { ReactNode } from 'react';
import type { Animated, StyleProp, ViewStyle } from 'react-native';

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
