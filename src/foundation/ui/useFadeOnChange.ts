import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { fadeTo } from './motion';

/** An opacity for a text that fades in whenever it changes, and is simply there at first. */
export function useFadeOnChange(value: string, durationMs: number): Animated.Value {
  const opacity = useRef(new Animated.Value(1)).current;
  const shown = useRef(value);
  const fadeIn = useEffectEvent(() => fadeTo(opacity, 1, durationMs).start());

  // Before the new text is painted, or it would flash at full strength.
  useLayoutEffect(() => {
    if (shown.current === value) return;
    shown.current = value;
    opacity.setValue(0);
    fadeIn();
  }, [value, opacity]);

  return opacity;
}
