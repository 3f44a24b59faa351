import { word } from '@/contract/reading';
import { keepUntilSeen } from '@/foundation/keptUntilSeen';
import { UNSEEN_GIFTS_KEY } from '@/foundation/storageKeys';

/** The boxes that the player has asked to open, identified by `giftBoxKey`. */
export const {
  useKept: useUnseenGifts,
  keep: keepGift,
  drop: dropGift,
} = keepUntilSeen(UNSEEN_GIFTS_KEY, word, (key) => key);
