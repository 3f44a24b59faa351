import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from './revealState';

/**
 * A value that animates to 1 once, `delayMs` after mounting. Later changes of `delayMs` do not
 * restart it.
 */
export function useFadeAt(state: RevealState, delayMs: number, inMs: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(state === 'playing' ? 0 : 1));
  const [delay] = useState(delayMs);

  useEffect(() => {
    return play(state === 'playing' ? fadeTo(value, 1, { delay, dur: inMs }) : jumpTo(value));
  }, [state, value, delay, inMs]);

  return value;
}
