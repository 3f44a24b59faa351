import { socialApi } from '@/api/socialApi';
import { type Infer, nonEmptyText, object, text } from '@/contract/schema';
import { tradeRequest } from '@/contract/trades';
import { persistUntilSeen } from '@/foundation/persistUntilSeen';
import { createReadReceipts } from '@/foundation/readReceipts';
import { SEEN_TRADES_KEY, UNSEEN_GIFTS_KEY, UNSEEN_TRADES_KEY } from '@/foundation/storageKeys';
import { logWalk } from '@/foundation/walkLog';

/** The boxes that the player has asked to open, identified by `giftBoxKey`. */
export const {
  useKept: useUnseenGifts,
  keep: keepGift,
  drop: dropGift,
} = persistUntilSeen(UNSEEN_GIFTS_KEY, nonEmptyText, (key) => key);

/**
 * A trade that the player has requested. Sending the same request again never makes a second trade.
 */
const unseenTrade = object({
  request: tradeRequest.required,
  /** The card of the spare that the player gives. */
  mineCardId: text.orNull,
  /** Null until the server has responded. */
  tradeId: text.orNull,
});
export type UnseenTrade = Infer<typeof unseenTrade>;

/** Identified by the idempotency keys of their requests. */
export const {
  useKept: useUnseenTrades,
  all: unseenTrades,
  keep: keepTrade,
  drop: dropTrade,
} = persistUntilSeen(UNSEEN_TRADES_KEY, unseenTrade, ({ request }) => request.idempotencyKey);

/** Call after the player has opened the trade's box. */
export function noteTradeSeen(tradeId: string): void {
  const trade = unseenTrades().find((one) => one.tradeId === tradeId);
  if (trade) dropTrade(trade.request.idempotencyKey);
}

/** Trades whose box the player has opened. */
export const { isSeen: isTradeSeen, tellSeen: tellTradeSeen } = createReadReceipts(
  SEEN_TRADES_KEY,
  socialApi.markTradeSeen,
  (_, error) => logWalk('trades', `seen later: ${String(error).slice(0, 80)}`),
);
