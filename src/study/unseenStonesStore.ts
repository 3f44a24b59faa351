import { keepUntilSeen } from '@/foundation/keptUntilSeen';
import { UNSEEN_STONES_KEY } from '@/foundation/storageKeys';
import { storedStone } from './unseenStones';

/** Stones that the player has started to open, persisted until they have seen the content. */
export const {
  useKept: useUnseenStones,
  find: unseenStone,
  keep: keepStone,
  drop: dropStone,
} = keepUntilSeen(UNSEEN_STONES_KEY, storedStone, ({ stoneId }) => stoneId);
