import { useEffect, useState } from 'react';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { homeCall } from '@/tokens/screens';

/** Begins as soon as the crust is off and the answer there, and plays for as long as `endMs` says. */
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

  useEffect(() => {
    if (!cleared) return;
    // The last pieces are still falling.
    const timer = setTimeout(() => setCrustGone(true), homeCall.rub.fallMs);
    return () => clearTimeout(timer);
  }, [cleared]);

  useEffect(() => {
    if (!live) return;
    const timer = setTimeout(() => setFinished(true), lastsMs);
    return () => clearTimeout(timer);
  }, [live, lastsMs]);

  return {
    /** The answer, once it may be seen. */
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
