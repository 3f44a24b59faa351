import { Animated, Easing } from 'react-native';
import { reveal } from '@/tokens/reveal';
import { jumpTo, runTo } from './motion';

const { tag, levelUp } = reveal;

/** Grows past its size, and settles. */
const popScale = (scale: Animated.Value) =>
  Animated.sequence([
    runTo(scale, { delay: 0, dur: tag.inMs }, { toValue: tag.tagOvershoot }),
    runTo(scale, { delay: 0, dur: tag.settleMs }),
  ]);

/** Brings something new in. */
export const popIn = (opacity: Animated.Value, scale: Animated.Value) =>
  Animated.parallel([runTo(opacity, { delay: 0, dur: tag.inMs }), popScale(scale)]);

/** Draws the eye to what has been there already. */
export const bounce = (scale: Animated.Value) =>
  Animated.sequence([jumpTo(scale, tag.scaleFrom), popScale(scale)]);

/** Half of a blink, down or up. */
export const blinkHalf = (value: Animated.Value, toValue: number, delay = 0) =>
  runTo(
    value,
    { delay, dur: Math.round(levelUp.barFlashMs / 2) },
    { toValue, easing: Easing.inOut(Easing.ease) },
  );
