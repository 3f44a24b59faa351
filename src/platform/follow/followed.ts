import { Animated } from 'react-native';

/** An animated value for `Follow`. The native driver moves the views without re-renders. */
export const followed = (initial: number): Animated.Value =>
  new Animated.Value(initial, { useNativeDriver: true });
