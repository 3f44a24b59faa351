import { socialApi } from '@/api/socialApi';
import { createReadReceipts } from '@/foundation/readReceipts';
import { SEEN_TRADES_KEY } from '@/foundation/storageKeys';
import { logWalk } from '@/foundation/walkLog';

/** Trades whose box the player has opened. */
export const { isSeen: isTradeSeen, tellSeen: tellTradeSeen } = createReadReceipts(
  SEEN_TRADES_KEY,
  socialApi.markTradeSeen,
  (_, error) => logWalk('trades', `seen later: ${String(error).slice(0, 80)}`),
);
