import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

/** Returns an opacity that fades to 1 while `on`, else to 0. It does not fade on mount. */
export function useFadeOn(on: boolean, ms: number = duration.base): Animated.Value {
  const opacity = useRef(new Animated.Value(on ? 1 : 0)).current;
  useEffect(() => play(fadeTo(opacity, on ? 1 : 0, ms)), [on, ms, opacity]);
  return opacity;
}
