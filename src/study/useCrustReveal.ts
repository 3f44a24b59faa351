import { useState } from 'react';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useElapsed } from '@/foundation/useElapsed';
import type { RevealState } from '@/reveal/revealState';
import { homeCall } from '@/tokens/screens';
import type { StoneLoudness } from './stoneResult';

/**
 * Starts the reveal when the crust is removed and the response has arrived. It lasts for `endMs`.
 */
export function useCrustReveal<Answer>(
  answer: Answer | null,
  loudnessOf: (shown: Answer) => StoneLoudness,
  endMs: (loudness: StoneLoudness, reduceMotion: boolean) => number,
) {
  const [cleared, setCleared] = useState(false);
  const [skipped, setSkipped] = useState(false);
  const shown = cleared ? answer : null;
  const loudness = shown ? loudnessOf(shown) : 'quiet';
  const ended = useElapsed(shown !== null, endMs(loudness, useReduceMotion()));
  const finished = skipped || ended;
  return {
    /** The response, once the crust is removed. */
    shown,
    loudness,
    live: shown !== null && !finished,
    finished,
    cleared,
    /** The last pieces have fallen. */
    crustGone: useElapsed(cleared, homeCall.rub.fallMs),
    clear: () => setCleared(true),
    finish: () => setSkipped(true),
  };
}
export type CrustReveal<Answer> = ReturnType<typeof useCrustReveal<Answer>>;

/**
 * Converts a boolean to a reveal state. A reveal that was running on mount ends as `finished`, so
 * nothing is animated again.
 */
export function useLiveReveal(live: boolean): RevealState {
  const [began] = useState(live);
  if (live) return 'playing';
  return began ? 'finished' : 'still';
}
