import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { UNSEEN_STUDIES_KEY } from '@/foundation/storageKeys';
import { storedStudy, type UnseenStudy } from './unseenStudies';

/** The player's unseen studies, one per creature. */
export const {
  useKept: useUnseenStudies,
  find: studyOf,
  keep: keepStudy,
  drop: dropStudy,
} = persistUntilSeen(UNSEEN_STUDIES_KEY, storedStudy, ({ cardId }) => cardId);

export function unseenStudy(cardId: string, targetStep: number): UnseenStudy | undefined {
  const study = studyOf(cardId);
  return study?.targetStep === targetStep ? study : undefined;
}
