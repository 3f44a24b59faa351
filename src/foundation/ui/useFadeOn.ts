import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { fadeTo } from './motion';

/** An opacity: 1 while `on`. What is there at first does not fade in. */
export function useFadeOn(on: boolean): Animated.Value {
  const opacity = useRef(new Animated.Value(on ? 1 : 0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, on ? 1 : 0, duration.base);
    fade.start();
    return () => fade.stop();
  }, [on, opacity]);
  return opacity;
}
