import { Animated } from 'react-native';

/** A value that many marks follow without a redraw: the native side moves them. */
export const followed = (initial: number): Animated.Value =>
  new Animated.Value(initial, { useNativeDriver: true });
