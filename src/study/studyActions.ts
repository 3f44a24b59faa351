import { ApiError } from '@/api/apiErrors';
import { pouchApi } from '@/api/pouchApi';
import { createSharedRequest } from '@/api/sharedRequest';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyFailure } from './studyRules';
import { dropStudy, keepStudy, unseenStudy } from './unseenStudiesStore';

const askOnce = createSharedRequest<StudyAnswer>();

async function ask({ cardId, step, samples, need }: StudyKnown): Promise<StudyAnswer> {
  const targetStep = step === 1 ? 2 : 3;
  const earlier = unseenStudy(cardId, targetStep);
  const study = earlier ?? { cardId, targetStep, samples, need, answer: null };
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
export function studySamples(known: StudyKnown): Promise<StudyAnswer> {
  const { cardId, step } = known;
  const told = unseenStudy(cardId, step + 1)?.answer;
  return told ? Promise.resolve(told) : askOnce(cardId, () => ask(known));
}
