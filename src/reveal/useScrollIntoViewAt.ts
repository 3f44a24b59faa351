import { useEffect, useRef } from 'react';
import type { HostInstance } from 'react-native';
import { useAutoScroll } from '@/foundation/ui/autoScrollContext';
import { reveal } from '@/tokens/reveal';
import type { RevealState } from './revealState';

/** Without an animation, leaves this much time to read the headline before scrolling. */
const stillMs = 800;

/**
 * Returns a ref for a view. `atMs` after mounting, a surrounding `AutoScrollView` scrolls to the
 * view, within `ms`. Null disables it. After a `passing` view, the scroll moves on once there was
 * time to read it.
 */
export function useScrollIntoViewAt(
  state: RevealState,
  atMs: number | null,
  ms: number,
  passing = false,
) {
  const view = useRef<HostInstance>(null);
  const autoScroll = useAutoScroll();
  const turn = useRef({ atMs, ms }).current;
  const isWanted = atMs !== null;
  useEffect(() => {
    if (!autoScroll || !isWanted) return;
    // If the player skips the animation, leave time to read the main content first.
    const endMs = passing ? reveal.readMs : 0;
    const waitMs = { playing: turn.atMs ?? 0, still: stillMs, finished: endMs }[state];
    const showMs = state === 'finished' && !passing ? 0 : turn.ms;
    const timer = setTimeout(() => autoScroll.show(view.current, showMs, passing), waitMs);
    return () => clearTimeout(timer);
  }, [autoScroll, isWanted, state, turn, passing]);
  return view;
}
