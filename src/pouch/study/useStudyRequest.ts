import { useEffect, useEffectEvent, useState } from 'react';
import { type StudyKnown, studyFailure } from '@/study/studyRules';
import { useCrustRequest } from '@/study/useCrustRequest';
import type { StudySource } from './studySource';

type Options = {
  cardId: string;
  source: StudySource;
  /** False when its screen is on the way out. */
  active: boolean;
  /** There is nothing to study. */
  onGone: () => void;
};

/** Asks the server, once, for a creature's next star: at the first touch of the crust, or by the key. */
export function useStudyRequest({ cardId, source, active, onGone }: Options) {
  const lookup = source.lookup(cardId);
  // As it was when the screen first saw it: the study changes the pouch.
  const [known, setKnown] = useState<StudyKnown | null>(null);
  if (!known && lookup.status === 'ok') setKnown(lookup.known);

  const request = useCrustRequest({
    ask: () =>
      known
        ? source.run(known.cardId, known.step === 1 ? 2 : 3, known)
        : Promise.reject(new Error('Nothing to study')),
    failureOf: studyFailure,
    onGone: () => {
      source.reload();
      onGone();
    },
  });

  const gone = useEffectEvent(onGone);
  const isGone = lookup.status === 'gone' && !known && active;
  useEffect(() => {
    if (isGone) gone();
  }, [isGone]);

  const isUnread = lookup.status === 'error' && !known;
  return {
    ...request,
    known,
    failed: request.failed || isUnread,
    /** Lets the crust come off by itself, or reads the pouch again that could not be read. */
    study: () => {
      if (isUnread) source.reload();
      if (!known) return;
      request.touch();
      request.sweep();
    },
  };
}
