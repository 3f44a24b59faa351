import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { UNSEEN_STONES_KEY } from '@/foundation/storageKeys';
import { storedStone } from './unseenStones';

/** Stones that the player has started to open, persisted until they have seen the content. */
export const {
  useKept: useUnseenStones,
  find: unseenStone,
  keep: keepStone,
  drop: dropStone,
} = persistUntilSeen(UNSEEN_STONES_KEY, storedStone, ({ stoneId }) => stoneId);
