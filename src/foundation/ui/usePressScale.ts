import { useState } from 'react';
import { Animated } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { duration } from '@/tokens/layout';
import { animateTo } from './motion';

/**
 * Shrinks an element a little while it is pressed, unless reduced motion is on. Returns the press
 * handlers, and the style for the content.
 */
export function usePressScale(pressedScale: number) {
  const [scale] = useState(() => new Animated.Value(1));
  const move = (toValue: number) =>
    animateTo(scale, { delay: 0, dur: duration.fast }, { toValue }).start();
  return {
    handlers: {
      onPressIn: () => move(isMotionReduced() ? 1 : pressedScale),
      onPressOut: () => move(1),
    },
    style: { transform: [{ scale }] },
  };
}
