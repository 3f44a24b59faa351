import type { ReactNode } from 'react';
import type { Animated, StyleProp, ViewStyle } from 'react-native';

export type FollowProps = {
  value: Animated.Value;
  /** Moves to the right by this many pixels for each whole of the value. */
  shift?: number;
  /** Sinks by this many pixels for each whole of the value. */
  drop?: number;
  /** The opacity at ascending values, straight lines between them, and level beyond both ends. */
  opacity?: { from: readonly number[]; to: readonly number[] };
  /** Turned over, left to right, while the value is below 0. */
  flips?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
