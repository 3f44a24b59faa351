import type { PouchEntry } from '@/api/stores/pouchCache';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyKnownOf } from '@/study/studyRules';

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
