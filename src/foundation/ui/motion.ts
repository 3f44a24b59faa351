import { Animated, Easing, LayoutAnimation } from 'react-native';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { reveal } from '@/tokens/reveal';
import { nativeDriver } from './nativeDriver';

// The gate for all motion. Whoever asked the phone for less of it sees things in their new place at once,
// and fades that are short. What has a still form of its own asks `useReduceMotion` for that.

export type Curve = (share: number) => number;
/** In milliseconds. */
export type Step = { delay: number; dur: number };

type Way = {
  toValue?: number;
  easing?: Curve;
  /** False for what the native driver cannot move, such as a width. */
  native?: boolean;
};

/** A list draws no further rows during what counts as an interaction, and some motion never ends. */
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

/** One step of a longer show, on its way to `toValue`: a change of place, size, turn or light. */
export const runTo = (value: Animated.Value, { delay, dur }: Step, way: Way = {}) =>
  timing(value, { delay, dur: isMotionReduced() ? 0 : dur }, way);

/** A plain fade. */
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

/**
 * To the end at once. A value that is merely set can be set back by the last word of the native run
 * that was stopped for it; another run has a later last word.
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
 * From 1 down to `low` and back, endlessly; the value has to be 1 at the start. As a single animation it loops on the
 * native side. A sequence of two would run JavaScript after each half.
 */
export function breathe(value: Animated.Value, { low, halfMs, easing }: Breath) {
  if (isMotionReduced()) return jumpTo(value);
  const curve = easing ?? Easing.inOut(Easing.ease);
  const thereAndBack: Curve = (share) => curve(1 - Math.abs(1 - 2 * share));
  return Animated.loop(
    timing(value, { delay: 0, dur: 2 * halfMs }, { toValue: low, easing: thereAndBack }),
  );
}

/** From 0 to 1, and again from 0, on and on. */
export const cycle = (value: Animated.Value, ms: number) =>
  isMotionReduced()
    ? jumpTo(value, 0)
    : Animated.loop(timing(value, { delay: 0, dur: ms }, { easing: Easing.linear }));

/** A show that begins anew each time it ends, from where it then stands. */
export const repeat = (steps: Animated.CompositeAnimation[]) =>
  isMotionReduced()
    ? Animated.parallel([])
    : Animated.loop(Animated.sequence(steps), { iterations: -1, resetBeforeIteration: false });

/** The time for a move that something else draws, such as the map's camera. */
export const motionMs = (ms: number): number => (isMotionReduced() ? 0 : ms);

/** What the next change adds to the layout, or takes from it, fades. */
export function fadeNextLayout(ms: number): void {
  if (isMotionReduced()) return;
  LayoutAnimation.configureNext(LayoutAnimation.create(ms, 'easeInEaseOut', 'opacity'));
}
