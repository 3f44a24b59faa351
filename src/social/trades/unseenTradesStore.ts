import { type Read, record, text } from '@/contract/reading';
import { tradeRequest } from '@/contract/trades';
import { keepUntilSeen } from '@/foundation/keptUntilSeen';
import { UNSEEN_TRADES_KEY } from '@/foundation/storageKeys';

/** A trade that the player has asked for. The same request is the same trade, however often it is sent. */
const unseenTrade = record({
  request: tradeRequest.needed,
  /** The card that a spare is given of. */
  mineCardId: text.orNull,
  /** Null until the server has answered. */
  tradeId: text.orNull,
});
export type UnseenTrade = Read<typeof unseenTrade>;

/** By the keys of their requests. */
export const {
  useKept: useUnseenTrades,
  all: unseenTrades,
  keep: keepTrade,
  drop: dropTrade,
} = keepUntilSeen(UNSEEN_TRADES_KEY, unseenTrade, ({ request }) => request.idempotencyKey);

/** The player has looked into its box. */
export function noteTradeSeen(tradeId: string): void {
  const trade = unseenTrades().find((one) => one.tradeId === tradeId);
  if (trade) dropTrade(trade.request.idempotencyKey);
}
