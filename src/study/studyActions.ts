import { ApiError } from '@/api/apiErrors';
import { pouchApi } from '@/api/pouchApi';
import { createSharedRequest } from '@/api/sharedRequest';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyFailure } from './studyRules';
import type { UnseenStudy } from './unseenStudies';
import { dropStudy, keepStudy, unseenStudy } from './unseenStudiesStore';

const askOnce = createSharedRequest<StudyAnswer>();

async function ask(asked: Omit<UnseenStudy, 'answer'>): Promise<StudyAnswer> {
  const { cardId, targetStep } = asked;
  const earlier = unseenStudy(cardId, targetStep);
  const study = earlier ?? { ...asked, answer: null };
  // Persist it before sending the request: the app can be closed while the request is in flight.
  if (!earlier) keepStudy(study);
  try {
    const isNews = earlier !== undefined;
    const answer = await pouchApi.studySamples(cardId, targetStep, { isNews });
    keepStudy({ ...study, answer });
    return answer;
  } catch (error) {
    // Other errors do not prove that an earlier attempt failed: its response can be lost. Android's
    // HTTP client also repeats requests on its own.
    if (error instanceof ApiError && studyFailure(error.code) === 'gone') dropStudy(cardId);
    throw error;
  }
}

/**
 * Spends a creature's samples on its next star exactly once. Retries after a lost response return
 * the same result. The study stays persisted until the player has seen the new star.
 */
export function studySamples(
  cardId: string,
  targetStep: 2 | 3,
  { samples, need }: Pick<StudyKnown, 'samples' | 'need'>,
): Promise<StudyAnswer> {
  const told = unseenStudy(cardId, targetStep)?.answer;
  return told
    ? Promise.resolve(told)
    : askOnce(cardId, () => ask({ cardId, targetStep, samples, need }));
}
