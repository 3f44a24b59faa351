import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { UNSEEN_STONES_KEY, UNSEEN_STUDIES_KEY } from '@/foundation/storageKeys';
import { storedStone, storedStudy, type UnseenStudy } from './unseenStones';

/** Stones that the player has started to open, persisted until they have seen the content. */
export const {
  useKept: useUnseenStones,
  find: unseenStone,
  keep: keepStone,
  drop: dropStone,
} = persistUntilSeen(UNSEEN_STONES_KEY, storedStone, ({ stoneId }) => stoneId);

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
