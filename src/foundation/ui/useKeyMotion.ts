import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { keyCap, mapCtaPulse } from '@/tokens/layout';
import { breathe, jumpTo, runTo } from './motion';

/** The face's way down to its edge and up again. A key that does not react stays where it rests. */
export function useKeyMotion(edge: number, sunk: boolean, reacts: boolean) {
  const offset = useRef(new Animated.Value(sunk ? edge : 0)).current;
  const [touched, setTouched] = useState(false);
  const rest = sunk ? edge : 0;

  // A press that ends after the key was locked must not lift it.
  const restRef = useRef(rest);
  restRef.current = rest;

  useEffect(() => {
    if (reacts) return;
    setTouched(false);
    jumpTo(offset, rest).start();
    return () => jumpTo(offset, 0).start();
  }, [reacts, rest, offset]);

  const move = (toValue: number, duration: number) =>
    runTo(
      offset,
      { delay: 0, dur: duration },
      { toValue, easing: Easing.inOut(Easing.ease) },
    ).start();

  return {
    offset,
    touched: touched && reacts,
    pressIn: () => {
      if (!reacts) return;
      setTouched(true);
      move(edge, keyCap.pressInMs);
    },
    pressOut: () => {
      setTouched(false);
      move(restRef.current, keyCap.pressOutMs);
    },
  };
}

/**
 * The opacity of a key that waits. `isStill`: it may not pulse, and has to tell by its look that it takes
 * no press.
 */
export function useWaitingPulse(waiting: boolean) {
  const opacity = useRef(new Animated.Value(1)).current;
  const reduceMotion = useReduceMotion();

  useEffect(() => {
    if (!waiting || reduceMotion) return;
    const pulse = breathe(opacity, { low: mapCtaPulse.minOpacity, halfMs: mapCtaPulse.halfMs });
    pulse.start();
    return () => {
      pulse.stop();
      jumpTo(opacity).start();
    };
  }, [waiting, reduceMotion, opacity]);

  return { opacity, isStill: waiting && reduceMotion };
}
