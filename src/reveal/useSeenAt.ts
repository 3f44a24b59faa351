import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { useShowInScroll } from '@/foundation/ui/showInScroll';
import type { RevealState } from './revealState';

/** What stands there from the start lets the headline be read first. */
const stillMs = 800;

/**
 * For a view that has its turn `atMs` after it was first drawn: a `TellingScroll` around it brings it into
 * view then, in `ms`. Null leaves the scroll where it is.
 */
export function useSeenAt(state: RevealState, atMs: number | null, ms: number) {
  const view = useRef<HostInstance>(null);
  const show = useShowInScroll();
  const turn = useRef({ atMs, ms }).current;
  const isWanted = atMs !== null;
  useEffect(() => {
    if (!show || !isWanted) return;
    const waitMs = { playing: turn.atMs ?? 0, still: stillMs, finished: 0 }[state];
    const timer = setTimeout(() => show(view.current, state === 'finished' ? 0 : turn.ms), waitMs);
    return () => clearTimeout(timer);
  }, [show, isWanted, state, turn]);
  return view;
}
