import { Animated, Easing } from 'react-native';
import { reveal } from '@/tokens/reveal';
import { animateTo, jumpTo } from './motion';

const { tag, levelUp } = reveal;

/** Scales beyond the full size, and back to it. */
const popScale = (scale: Animated.Value) =>
  Animated.sequence([
    animateTo(scale, { delay: 0, dur: tag.inMs }, { toValue: tag.tagOvershoot }),
    animateTo(scale, { delay: 0, dur: tag.settleMs }),
  ]);

/** Fades and scales in a new element. */
export const popIn = (opacity: Animated.Value, scale: Animated.Value) =>
  Animated.parallel([animateTo(opacity, { delay: 0, dur: tag.inMs }), popScale(scale)]);

/** Draws attention to an element that is already visible. */
export const bounce = (scale: Animated.Value) =>
  Animated.sequence([jumpTo(scale, tag.scaleFrom), popScale(scale)]);

/** Half of a blink: fades to `toValue`. */
export const blinkHalf = (value: Animated.Value, toValue: number, delay = 0) =>
  animateTo(
    value,
    { delay, dur: Math.round(levelUp.barFlashMs / 2) },
    { toValue, easing: Easing.inOut(Easing.ease) },
  );
