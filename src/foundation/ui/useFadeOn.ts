import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo, play } from './motion';

/** Returns an opacity that fades to 1 while `on`, else to 0. It does not fade on mount. */
export function useFadeOn(on: boolean, dur: number = duration.base, delay = 0): Animated.Value {
  const opacity = useRef(new Animated.Value(on ? 1 : 0)).current;
  useEffect(() => play(fadeTo(opacity, on ? 1 : 0, { delay, dur })), [on, dur, delay, opacity]);
  return opacity;
}
