import { useEffect, useEffectEvent, useState } from 'react';
import type { PouchEntry } from '@/api/stores/pouchCache';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyFailure, studyKnownOf } from '@/study/studyRules';
import { useCrustRequest } from '@/study/useCrustRequest';

type Options = {
  cardId: string;
  source: StudySource;
  /** False once another scene replaces this one. */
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

type StudyLookup = { status: 'loading' | 'error' | 'gone' } | { status: 'ok'; known: StudyKnown };

/** Where a study screen gets its creatures from. */
export type StudySource = {
  /** Whether the creature can be studied now. Never fails. */
  lookup: (cardId: string) => StudyLookup;
  /** `known`: the samples as the player last saw them. */
  run: (cardId: string, targetStep: 2 | 3, known: StudyKnown) => Promise<StudyAnswer>;
  /** Called when the player has seen the result. */
  seen?: (cardId: string) => void;
  reload: () => void;
};

type Read = { data: PouchEntry | undefined; isError: boolean; settled: boolean };

/** A creature missing from the pouch may still arrive while the pouch is loading. */
export function lookUpStudy(cardId: string, { data, isError, settled }: Read): StudyLookup {
  if (!data) return { status: settled && isError ? 'error' : 'loading' };
  const stack = data.pouch?.samples?.find((each) => each.cardId === cardId);
  const known = stack ? studyKnownOf(stack) : null;
  return known ? { status: 'ok', known } : { status: settled ? 'gone' : 'loading' };
}
