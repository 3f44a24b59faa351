import { useState } from 'react';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useTimeout } from '@/foundation/useTimeout';
import { homeCall } from '@/tokens/screens';

/**
 * Starts the reveal when the crust is removed and the response has arrived. It lasts for `endMs`.
 */
export function useCrustReveal<Answer>(
  answer: Answer | null,
  endMs: (shown: Answer, reduceMotion: boolean) => number,
) {
  const [cleared, setCleared] = useState(false);
  const [crustGone, setCrustGone] = useState(false);
  const [finished, setFinished] = useState(false);
  const reduceMotion = useReduceMotion();
  const shown = cleared ? answer : null;
  const live = shown !== null && !finished;
  const lastsMs = shown === null ? 0 : endMs(shown, reduceMotion);

  // Wait until the last pieces have fallen.
  useTimeout(() => setCrustGone(true), cleared ? homeCall.rub.fallMs : null);

  useTimeout(() => setFinished(true), live ? lastsMs : null);

  return {
    /** The response, once the crust is removed. */
    shown,
    live,
    finished,
    cleared,
    crustGone,
    clear: () => setCleared(true),
    finish: () => setFinished(true),
  };
}

export type CrustReveal<Answer> = ReturnType<typeof useCrustReveal<Answer>>;
