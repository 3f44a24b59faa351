import { useEffect, useEffectEvent, useState } from 'react';
import { type StudyKnown, studyFailure } from '@/study/studyRules';
import { useCrustRequest } from '@/study/useCrustRequest';
import type { StudySource } from './studySource';

type Options = {
  cardId: string;
  source: StudySource;
  /** False while the screen is closing. */
  active: boolean;
  /** Called if there is nothing to study. */
  onGone: () => void;
};

/**
 * Requests a creature's next star once: at the first touch of the crust, or when the button is
 * pressed.
 */
export function useStudyRequest({ cardId, source, active, onGone }: Options) {
  const lookup = source.lookup(cardId);
  // The samples as they were when the screen opened: studying changes the pouch.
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
    /** Removes the crust automatically, or reloads the pouch if loading has failed. */
    study: () => {
      if (isUnread) source.reload();
      if (!known) return;
      request.touch();
      request.sweep();
    },
  };
}
