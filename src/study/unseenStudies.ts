import type { StudyProgress } from '@/contract/card';
import { type PouchAnswer, type PouchStack, studyAnswer } from '@/contract/pouch';
import { type Infer, nonEmptyText, number, object, oneOf } from '@/contract/schema';

/**
 * A study whose result the player has not seen. Until then all screens show the creature's previous
 * study step, ready to be studied.
 */
export const storedStudy = object({
  cardId: nonEmptyText.required,
  targetStep: oneOf(2, 3).required,
  /** Number of samples before the study. */
  samples: number,
  need: number.required,
  answer: studyAnswer.orNull,
});
export type UnseenStudy = Infer<typeof storedStudy>;

type Unseen = readonly UnseenStudy[];

const unseenOf = (studies: Unseen, cardId: string, step: number) =>
  studies.find((study) => study.cardId === cardId && study.targetStep <= step);

const before = ({ targetStep, need }: UnseenStudy) => ({
  step: (targetStep - 1) as 1 | 2,
  need,
  ready: true,
});

function stackBefore(stack: PouchStack, studies: Unseen): PouchStack {
  const unseen = unseenOf(studies, stack.cardId, stack.step);
  return unseen ? { ...stack, ...before(unseen), count: unseen.samples } : stack;
}

/** The pouch without results that the player has not seen. */
export function pouchAsSeen(pouch: PouchAnswer, studies: Unseen): PouchAnswer {
  const samples = pouch.samples?.map((stack) => stackBefore(stack, studies));
  if (!samples || samples.every((stack, index) => stack === pouch.samples?.[index])) return pouch;
  const readyCount = samples.filter(({ need, ready }) => need !== null && ready).length;
  return { ...pouch, samples, readyCount };
}

/** A card's study progress without results that the player has not seen. */
export function progressAsSeen(
  cardId: string,
  progress: StudyProgress,
  studies: Unseen,
): StudyProgress {
  const unseen = unseenOf(studies, cardId, progress.step);
  return unseen ? { ...progress, ...before(unseen), samples: unseen.samples } : progress;
}
