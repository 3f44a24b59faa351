import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { keyCap, mapCtaPulse } from '@/tokens/layout';
import { animateTo, breathe, jumpTo } from './motion';

/**
 * Moves a button's face down to its edge and up again. If `reacts` is false, it stays in its
 * resting position.
 */
export function useKeyMotion(edge: number, sunk: boolean, reacts: boolean) {
  const offset = useRef(new Animated.Value(sunk ? edge : 0)).current;
  const [touched, setTouched] = useState(false);
  const rest = sunk ? edge : 0;

  // If the button was locked during the press, `pressOut` must not raise it.
  const restRef = useRef(rest);
  restRef.current = rest;

  useEffect(() => {
    if (reacts) return;
    setTouched(false);
    jumpTo(offset, rest).start();
    return () => jumpTo(offset, 0).start();
  }, [reacts, rest, offset]);

  const move = (toValue: number, duration: number) =>
    animateTo(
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
 * Returns the opacity of a waiting button. `isStill` is true if reduced motion prevents the pulse:
 * the button must then look disabled.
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
