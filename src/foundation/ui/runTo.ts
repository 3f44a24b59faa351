import { Animated, Easing } from 'react-native';
import { nativeDriver } from './nativeDriver';

export type Curve = (share: number) => number;
/** In milliseconds. */
export type Step = { delay: number; dur: number };

export const easeOut = Easing.out(Easing.quad);
export const easeInOut = Easing.inOut(Easing.quad);

/** One step of a longer show, on its way to `toValue`. */
export const runTo = (
  value: Animated.Value,
  { delay, dur }: Step,
  { toValue = 1, easing = easeOut }: { toValue?: number; easing?: Curve } = {},
) =>
  Animated.timing(value, {
    toValue,
    delay,
    duration: dur,
    easing,
    useNativeDriver: nativeDriver,
  });

/** A plain fade. */
export const fadeTo = (value: Animated.Value, toValue: number, duration: number) =>
  Animated.timing(value, { toValue, duration, useNativeDriver: nativeDriver });

/**
 * To the end at once. A value that is merely set can be set back by the last word of the native run
 * that was stopped for it; another run has a later last word.
 */
export const jumpTo = (value: Animated.Value, toValue = 1) =>
  runTo(value, { delay: 0, dur: 0 }, { toValue });
