import { nonEmptyText } from '@/contract/schema';
import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { UNSEEN_GIFTS_KEY } from '@/foundation/storageKeys';

/** The boxes that the player has asked to open, identified by `giftBoxKey`. */
export const {
  useKept: useUnseenGifts,
  keep: keepGift,
  drop: dropGift,
} = persistUntilSeen(UNSEEN_GIFTS_KEY, nonEmptyText, (key) => key);
