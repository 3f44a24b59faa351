import { useEffect, useRef, useState } from 'react';
import { ApiError, isLoginRequiredError, PlayerChangedError } from '@/api/apiErrors';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyFailure } from '@/study/studyRules';
import type { StudySource } from './studySource';

type Request = {
  cardId: string;
  source: StudySource;
  /** Its screen is on the way out. */
  leaving: boolean;
  /** There is nothing to study. */
  onGone: () => void;
};

/** Asks the server, once, for a creature's next star: at the first touch of the crust, or by the key. */
export function useStudyRequest({ cardId, source, leaving, onGone }: Request) {
  const lookup = source.lookup(cardId);
  // As it was when the screen first saw it: the study changes the pouch.
  const [known, setKnown] = useState<StudyKnown | null>(null);
  if (!known && lookup.status === 'ok') setKnown(lookup.known);
  const [answer, setAnswer] = useState<StudyAnswer | null>(null);
  const [phase, setPhase] = useState<'idle' | 'pending' | 'error'>('idle');
  const [touched, setTouched] = useState(false);
  const [sweepToken, setSweepToken] = useState(0);
  const [resetToken, setResetToken] = useState(0);
  const inFlight = useRef(false);
  const mounted = useRef(true);
  const gone = useRef(onGone);
  gone.current = onGone;
  useEffect(() => {
    mounted.current = true;
    return () => {
      mounted.current = false;
    };
  }, []);

  const isGone = lookup.status === 'gone' && !known && !leaving;
  useEffect(() => {
    if (isGone) gone.current();
  }, [isGone]);

  const fail = (error: unknown) => {
    const isPlayersDoing = isLoginRequiredError(error) || error instanceof PlayerChangedError;
    const code = error instanceof ApiError ? error.code : null;
    if (!isPlayersDoing && studyFailure(code) === 'gone') {
      source.reload();
      gone.current();
      return;
    }
    setPhase(isPlayersDoing ? 'idle' : 'error');
    setTouched(false);
    setResetToken((token) => token + 1);
  };

  const run = async (creature: StudyKnown) => {
    if (inFlight.current || answer) return;
    inFlight.current = true;
    setPhase('pending');
    try {
      const told = await source.run(creature);
      if (!mounted.current) return;
      setAnswer(told);
      setPhase('idle');
    } catch (error) {
      if (mounted.current) fail(error);
    } finally {
      inFlight.current = false;
    }
  };

  const touch = () => {
    if (!known) return;
    setTouched(true);
    void run(known);
  };

  const failed = phase === 'error' || (lookup.status === 'error' && !known);
  return {
    known,
    answer,
    failed,
    waits: touched && phase !== 'error',
    sweepToken,
    resetToken,
    touch,
    /** Lets the crust come off by itself, or reads the pouch again that could not be read. */
    study: () => {
      if (!known) {
        if (lookup.status === 'error') source.reload();
        return;
      }
      touch();
      setSweepToken((token) => token + 1);
    },
  };
}
