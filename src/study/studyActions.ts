import { pouchApi } from '@/api/pouchApi';
import type { StudyAnswer } from '@/contract/pouch';
import { createSeenRequest } from './seenRequestActions';
import { type StudyKnown, studyFailure } from './studyRules';
import type { UnseenStudy } from './unseenStudies';
import { dropStudy, keepStudy, unseenStudy } from './unseenStudiesStore';

const ask = createSeenRequest<UnseenStudy, StudyAnswer>({
  keep: keepStudy,
  send: ({ cardId, targetStep }, how) => pouchApi.studySamples(cardId, targetStep, how),
  isGone: (code) => studyFailure(code) === 'gone',
  drop: ({ cardId }) => dropStudy(cardId),
});

/** Spends a creature's samples on its next star exactly once. */
export const studySamples = (
  cardId: string,
  targetStep: 2 | 3,
  { samples, need }: Pick<StudyKnown, 'samples' | 'need'>,
): Promise<StudyAnswer> =>
  ask(cardId, unseenStudy(cardId, targetStep), { cardId, targetStep, samples, need, answer: null });
