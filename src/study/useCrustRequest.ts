import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { ApiError, isLoginRequiredError, PlayerChangedError } from '@/api/apiErrors';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { isScreenReaderOn } from '@/foundation/screenReader';
import { useElapsed } from '@/foundation/useElapsed';
import type { RevealState } from '@/reveal/revealState';
import { homeCall } from '@/tokens/screens';
import type { StoneLoudness } from './stoneResult';

type Options<Answer> = {
  /** A response from an earlier session that the player has not seen yet. */
  known?: Answer | null;
  ask: () => Promise<Answer>;
  /** Returns `gone` if the error code means that there is nothing left to reveal. */
  failureOf: (code: string | null) => 'gone' | 'retry';
  onGone: () => void;
};

/**
 * Requests the content once, while the player removes the crust. If the request fails, the crust is
 * restored, and the next touch retries.
 */
export function useCrustRequest<Answer>({ ask, failureOf, onGone, ...options }: Options<Answer>) {
  const [known] = useState(options.known ?? null);
  const request = useMutation({ mutationFn: ask });
  const answer = known ?? request.data ?? null;
  const [touched, setTouched] = useState(false);
  const [sweepToken, setSweepToken] = useState(0);
  const [resetToken, setResetToken] = useState(0);

  const sweep = () => setSweepToken((token) => token + 1);
  const bringBack = () => {
    setTouched(false);
    setResetToken((token) => token + 1);
  };
  const onError = (error: unknown) => {
    const isPlayersDoing = isLoginRequiredError(error) || error instanceof PlayerChangedError;
    const code = error instanceof ApiError ? error.code : null;
    const isGone = !isPlayersDoing && failureOf(code) === 'gone';
    // Neither of the two is shown as a failure.
    if (isPlayersDoing || isGone) request.reset();
    if (isGone) onGone();
    else bringBack();
  };

  return {
    answer,
    failed: request.isError,
    /** True while the player waits for the response or the rest of the crust. */
    waits: touched && !request.isError,
    sweepToken,
    resetToken,
    bringBack,
    touch: () => {
      setTouched(true);
      // TalkBack's double tap on the stone is only a short touch.
      if (isScreenReaderOn()) sweep();
      if (!answer && !request.isPending) request.mutate(undefined, { onError });
    },
    /** Removes the crust automatically. */
    sweep,
  };
}

export type CrustRequest<Answer> = Pick<
  ReturnType<typeof useCrustRequest<Answer>>,
  'answer' | 'sweepToken' | 'resetToken' | 'touch'
>;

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
