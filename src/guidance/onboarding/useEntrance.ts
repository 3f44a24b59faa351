import { useEffect, useEffectEvent, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { easeOut, fadeTo, jumpTo, type Step } from '@/foundation/ui/motion';

type Options = {
  count: number;
  /** When each item comes, and how long that takes. */
  timing: (index: number) => Step;
  active?: boolean;
  /** At one pace, as something that turns. */
  linear?: boolean;
  /** Another one than at first ends all motion. */
  finishToken: number;
};

/** Lets the parts of a picture come in one after another: a value from 0 to 1 for each. */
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
    const entrance = Animated.parallel(steps);
    entrance.start();
    return () => entrance.stop();
  }, [active, linear, reduceMotion, values]);

  const first = useRef(finishToken).current;
  useEffect(() => {
    if (finishToken === first) return;
    for (const value of values) jumpTo(value).start();
  }, [finishToken, first, values]);

  return values;
}
