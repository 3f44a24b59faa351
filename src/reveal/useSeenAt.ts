import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { useTellingScroll } from '@/foundation/ui/tellingContext';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';

/** What stands there from the start lets the headline be read first. */
const stillMs = 800;

/**
 * For a view that has its turn `atMs` after it was first drawn: a `TellingScroll` around it brings it into
 * view then, in `ms`. Null leaves the scroll where it is. What is `passing` is let go once it has been read.
 */
export function useSeenAt(state: RevealState, atMs: number | null, ms: number, passing = false) {
  const view = useRef<HostInstance>(null);
  const telling = useTellingScroll();
  const turn = useRef({ atMs, ms }).current;
  const isWanted = atMs !== null;
  useEffect(() => {
    if (!telling || !isWanted) return;
    // Whoever skips to the end sees what it is about first, too.
    const endMs = passing ? reveal.readMs : 0;
    const waitMs = { playing: turn.atMs ?? 0, still: stillMs, finished: endMs }[state];
    const showMs = state === 'finished' && !passing ? 0 : turn.ms;
    const timer = setTimeout(() => telling.show(view.current, showMs, passing), waitMs);
    return () => clearTimeout(timer);
  }, [telling, isWanted, state, turn, passing]);
  return view;
}
