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
  // Before it is sent: the app may be closed while the request is on its way.
  if (!earlier) keepStudy(study);
  try {
    const isNews = earlier !== undefined;
    const answer = await pouchApi.studySamples(cardId, targetStep, { isNews });
    keepStudy({ ...study, answer });
    return answer;
  } catch (error) {
    // Any other refusal says nothing of an earlier try, whose answer was lost. The phone's system makes such
    // tries by itself.
    if (error instanceof ApiError && studyFailure(error.code) === 'gone') dropStudy(cardId);
    throw error;
  }
}

/**
 * Spends a creature's samples on its next star, once: whoever asks for it again after its answer was lost
 * hears the same. The phone keeps it until the new star has been seen.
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
