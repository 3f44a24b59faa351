import { Animated, Easing, LayoutAnimation } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import { nativeDriver } from './nativeDriver';

// Use only these functions to animate. With reduced motion enabled, they move things at once and
// keep fades short. Components with a still version of their own check `useReduceMotion`.

export type Curve = (share: number) => number;
/** In milliseconds. */
export type Step = { delay: number; dur: number };

type Way = {
  toValue?: number;
  easing?: Curve;
  /** False for properties that the native driver cannot animate, such as the width. */
  native?: boolean;
};

/**
 * While an interaction is running, lists render no further rows. Animations must not count as one,
 * since some never end.
 */
const besideLists = { isInteraction: false };

export const easeOut = Easing.out(Easing.quad);
export const easeInOut = Easing.inOut(Easing.quad);

const timing = (value: Animated.Value, { delay, dur }: Step, way: Way) =>
  Animated.timing(value, {
    toValue: way.toValue ?? 1,
    delay,
    duration: dur,
    easing: way.easing ?? easeOut,
    useNativeDriver: way.native === false ? false : nativeDriver,
    ...besideLists,
  });

/** Animates a position, size, rotation or brightness to `toValue`. */
export const animateTo = (value: Animated.Value, { delay, dur }: Step, way: Way = {}) =>
  timing(value, { delay, dur: isMotionReduced() ? 0 : dur }, way);

/** Fades an opacity to `toValue`. */
export function fadeTo(
  value: Animated.Value,
  toValue: number,
  step: number | Step,
  easing: Curve = Easing.inOut(Easing.ease),
) {
  const { delay, dur } = typeof step === 'number' ? { delay: 0, dur: step } : step;
  const short = isMotionReduced() ? Math.min(dur, reveal.reduceMotionFadeMs) : dur;
  return timing(value, { delay, dur: short }, { toValue, easing });
}

/** Starts an animation, and returns a function that stops it. `onEnd` runs if it was not stopped. */
export function play(animation: Animated.CompositeAnimation, onEnd?: () => void) {
  animation.start(({ finished }) => {
    if (finished) onEnd?.();
  });
  return () => animation.stop();
}

/**
 * Sets a value at once, as an animation of 0 ms. After `setValue`, a native animation that was just
 * stopped could still report its last value and overwrite the new one.
 */
export const jumpTo = (value: Animated.Value, toValue = 1) =>
  timing(value, { delay: 0, dur: 0 }, { toValue });

export const springTo = (
  value: Animated.Value,
  toValue: number,
  spring: { tension: number; friction: number },
) =>
  isMotionReduced()
    ? jumpTo(value, toValue)
    : Animated.spring(value, { toValue, ...spring, useNativeDriver: nativeDriver, ...besideLists });

type Breath = { low: number; halfMs: number; easing?: Curve };

/**
 * Animates from 1 to `low` and back, endlessly; the value must be 1 at the start. A single
 * animation loops natively, whereas a sequence of two would run JavaScript after each half.
 */
export function breathe(value: Animated.Value, { low, halfMs, easing }: Breath) {
  if (isMotionReduced()) return jumpTo(value);
  const curve = easing ?? Easing.inOut(Easing.ease);
  const thereAndBack: Curve = (share) => curve(1 - Math.abs(1 - 2 * share));
  return Animated.loop(
    timing(value, { delay: 0, dur: 2 * halfMs }, { toValue: low, easing: thereAndBack }),
  );
}

/** Animates from 0 to 1, endlessly. */
export const cycle = (value: Animated.Value, ms: number) =>
  isMotionReduced()
    ? jumpTo(value, 0)
    : Animated.loop(timing(value, { delay: 0, dur: ms }, { easing: Easing.linear }));

/** Repeats a sequence endlessly. Each round starts from the values at the end of the last one. */
export const repeat = (steps: Animated.CompositeAnimation[]) =>
  isMotionReduced()
    ? Animated.parallel([])
    : Animated.loop(Animated.sequence(steps), { iterations: -1, resetBeforeIteration: false });

/** The duration for animations that run elsewhere, such as the map's camera. */
export const motionMs = (ms: number): number => (isMotionReduced() ? 0 : ms);

/** Fades views that the next layout change adds or removes. */
export function fadeNextLayout(ms: number): void {
  if (isMotionReduced()) return;
  LayoutAnimation.configureNext(LayoutAnimation.create(ms, 'easeInEaseOut', 'opacity'));
}
