import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { nativeDriver } from '@/foundation/ui/nativeDriver';
import { jumpTo } from '@/foundation/ui/runTo';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';

/**
 * A value that runs to 1 once, `delayMs` after it was first drawn. A later change of the delay does
 * not send it off again.
 */
export function useFadeAt(state: RevealState, delayMs: number, inMs: number): Animated.Value {
  const reduceMotion = useReduceMotion();
  const [value] = useState(() => new Animated.Value(state === 'still' ? 1 : 0));
  const [delay] = useState(delayMs);

  useEffect(() => {
    if (state === 'still') return;
    const fade = Animated.timing(value, {
      toValue: 1,
      delay,
      duration: reduceMotion ? reveal.reduceMotionFadeMs : inMs,
      useNativeDriver: nativeDriver,
    });
    const run = state === 'finished' ? jumpTo(value) : fade;
    run.start();
    return () => run.stop();
  }, [state, reduceMotion, value, delay, inMs]);

  return value;
}
