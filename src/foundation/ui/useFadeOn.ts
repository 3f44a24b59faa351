import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo } from './motion';

/** Returns an opacity that fades to 1 while `on`, else to 0. It does not fade on mount. */
export function useFadeOn(on: boolean, ms: number = duration.base): Animated.Value {
  const opacity = useRef(new Animated.Value(on ? 1 : 0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, on ? 1 : 0, ms);
    fade.start();
    return () => fade.stop();
  }, [on, ms, opacity]);
  return opacity;
}
