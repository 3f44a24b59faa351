import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { play } from '@/foundation/ui/motion';
import { blink } from '@/foundation/ui/pops';

/** An opacity that flashes once, from `rest` and back to it. */
export function useBlink(rest: 0 | 1, blinks = true, delayMs = 0): Animated.Value {
  const [opacity] = useState(() => new Animated.Value(rest));
  const plays = !useReduceMotion() && blinks;
  useEffect(() => {
    if (!plays) return;
    return play(blink(opacity, rest, delayMs));
  }, [plays, opacity, rest, delayMs]);
  return opacity;
}
