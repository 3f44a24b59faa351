import { Animated } from 'react-native';

/** An animated value for `TrackedView`. The native driver moves the views without re-renders. */
export const createTrackedValue = (initial: number): Animated.Value =>
  new Animated.Value(initial, { useNativeDriver: true });
