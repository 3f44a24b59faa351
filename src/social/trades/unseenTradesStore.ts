import { create } from 'zustand';
import { listOf, type Read, record, text } from '@/contract/reading';
import { tradeRequest } from '@/contract/trades';
import { keepForPlayer } from '@/foundation/playerStorage';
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

/** They wait for the player until what came of them has been seen, over restarts and sessions. */
export const useUnseenTrades = create<{ trades: readonly UnseenTrade[] }>(() => ({ trades: [] }));

keepForPlayer(useUnseenTrades, UNSEEN_TRADES_KEY, {
  load: (stored) => ({ trades: listOf(unseenTrade).read(stored) ?? [] }),
  save: ({ trades }) => trades,
});

export const unseenTrades = () => useUnseenTrades.getState().trades;

const without = (key: string) =>
  unseenTrades().filter(({ request }) => request.idempotencyKey !== key);

export const keepTrade = (trade: UnseenTrade): void =>
  useUnseenTrades.setState({ trades: [...without(trade.request.idempotencyKey), trade] });

/** The server has refused it. */
export const dropTrade = (key: string): void => useUnseenTrades.setState({ trades: without(key) });

/** The player has looked into its box. */
export function noteTradeSeen(tradeId: string): void {
  const trade = unseenTrades().find((one) => one.tradeId === tradeId);
  if (trade) dropTrade(trade.request.idempotencyKey);
}
