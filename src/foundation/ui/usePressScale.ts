import { useState } from 'react';
import { Animated } from 'react-native';
import { duration } from '@/tokens/layout';
import { runTo } from './motion';

/** Something pressed shrinks a little under the finger: the handlers, and the style to put on what is drawn. */
export function usePressScale(pressedScale: number) {
  const [scale] = useState(() => new Animated.Value(1));
  const move = (toValue: number) =>
    runTo(scale, { delay: 0, dur: duration.fast }, { toValue }).start();
  return {
    handlers: { onPressIn: () => move(pressedScale), onPressOut: () => move(1) },
    style: { transform: [{ scale }] },
  };
}
