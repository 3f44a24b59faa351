import { useEffect, useEffectEvent, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { easeOut, fadeTo, jumpTo, play, type Step } from '@/foundation/ui/motion';

type Options = {
  count: number;
  /** Delay and duration of each item. */
  timing: (index: number) => Step;
  active?: boolean;
  /** Constant speed, for example for a rotation. */
  linear?: boolean;
  /** A change ends the animation immediately. */
  finishToken: number;
};

/** Animates the parts of a picture one after another. Returns a value from 0 to 1 for each. */
export function useEntrance(options: Options) {
  const { count, timing, active = true, linear = false, finishToken } = options;
  const reduceMotion = useReduceMotion();
  const values = useRef(Array.from({ length: count }, () => new Animated.Value(0))).current;
  const timingOf = useEffectEvent(timing);

  useEffect(() => {
    for (const value of values) value.setValue(0);
    if (!active) return;
    const steps = values.map((value, index) => {
      const step = timingOf(index);
      const curve = linear ? Easing.linear : easeOut;
      return fadeTo(value, 1, reduceMotion ? { ...step, delay: 0 } : step, curve);
    });
    return play(Animated.parallel(steps));
  }, [active, linear, reduceMotion, values]);

  const first = useRef(finishToken).current;
  useEffect(() => {
    if (finishToken === first) return;
    for (const value of values) jumpTo(value).start();
  }, [finishToken, first, values]);

  return values;
}
