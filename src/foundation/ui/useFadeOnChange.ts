import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { fadeTo } from './motion';

/** Returns an opacity that fades in whenever the text changes. It does not fade on mount. */
export function useFadeOnChange(value: string, durationMs: number): Animated.Value {
  const opacity = useRef(new Animated.Value(1)).current;
  const shown = useRef(value);
  const fadeIn = useEffectEvent(() => fadeTo(opacity, 1, durationMs).start());

  // In a layout effect, before the new text is painted. Otherwise it would flash at full opacity.
  useLayoutEffect(() => {
    if (shown.current === value) return;
    shown.current = value;
    opacity.setValue(0);
    fadeIn();
  }, [value, opacity]);

  return opacity;
}
