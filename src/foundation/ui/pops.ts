import { Animated, Easing } from 'react-native';
import { reveal } from '@/tokens/reveal';
import { animateTo, jumpTo } from './motion';

const { tag, levelUp } = reveal;

/** Draws attention to an element that is already visible: it grows beyond its size, and settles. */
export const bounce = (scale: Animated.Value) =>
  Animated.sequence([
    jumpTo(scale, tag.scaleFrom),
    animateTo(scale, { delay: 0, dur: tag.inMs }, { toValue: tag.tagOvershoot }),
    animateTo(scale, { delay: 0, dur: tag.settleMs }),
  ]);

/** Flashes once, from `rest` and back to it. */
export function blink(opacity: Animated.Value, rest: 0 | 1, delay = 0) {
  const half = (toValue: number, after: number) =>
    animateTo(
      opacity,
      { delay: after, dur: Math.round(levelUp.barFlashMs / 2) },
      { toValue, easing: Easing.inOut(Easing.ease) },
    );
  return Animated.sequence([half(levelUp.barFlashOpacity, delay), half(rest, 0)]);
}
