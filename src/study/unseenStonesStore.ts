import { keepUntilSeen } from '@/foundation/keptUntilSeen';
import { UNSEEN_STONES_KEY } from '@/foundation/storageKeys';
import { storedStone } from './unseenStones';

/** The stones that the player has begun to clean. */
export const {
  useKept: useUnseenStones,
  find: unseenStone,
  keep: keepStone,
  drop: dropStone,
} = keepUntilSeen(UNSEEN_STONES_KEY, storedStone, ({ stoneId }) => stoneId);
