import { pouchApi } from '@/api/pouchApi';
import { fieldsOf } from '@/contract/fieldsOf';
import type { StudyAnswer } from '@/contract/pouch';
import { type StudyKnown, studyFailure } from './studyRules';
import { dropStudy, keepStudy, unseenStudy } from './unseenStudiesStore';

/**
 * Spends a creature's samples on its next star. It is asked for under the star that it brings, so that an
 * answer that was lost is told again and nothing is spent twice; and it is kept until the player has
 * seen it.
 */
export async function studySamples({
  cardId,
  step,
  samples,
  need,
}: StudyKnown): Promise<StudyAnswer> {
  const targetStep = step === 1 ? 2 : 3;
  const earlier = unseenStudy(cardId, targetStep);
  if (earlier?.answer) return earlier.answer;

  const study = { cardId, targetStep, samples, need } as const;
  // Before it is sent: the app may be closed while the request is on its way.
  if (!earlier) keepStudy({ ...study, answer: null });
  try {
    const answer = await pouchApi.studySamples(cardId, targetStep, {
      isNews: earlier !== undefined,
    });
    const told = unseenStudy(cardId, targetStep)?.answer ?? answer;
    keepStudy({ ...study, answer: told });
    return told;
  } catch (error) {
    const { code } = fieldsOf(error);
    if (typeof code === 'string' && studyFailure(code) === 'gone') dropStudy(cardId);
    throw error;
  }
}
