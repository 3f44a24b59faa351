import { create } from 'zustand';
import { fieldsOf } from '@/contract/fieldsOf';
import type { TradeRequest } from '@/contract/trades';
import { keepForPlayer } from '@/foundation/playerStorage';
import { UNSEEN_TRADES_KEY } from '@/foundation/storageKeys';

/** A trade that the player has asked for. The same request is the same trade, however often it is sent. */
export type UnseenTrade = {
  request: TradeRequest;
  /** The card that a spare is given of. */
  mineCardId: string | null;
  /** Null until the server has answered. */
  tradeId: string | null;
};

/** They wait for the player until what came of them has been seen, over restarts and sessions. */
export const useUnseenTrades = create<{ trades: readonly UnseenTrade[] }>(() => ({ trades: [] }));

const isTrade = (stored: unknown): stored is UnseenTrade => {
  const { partnerSampleId, idempotencyKey } = fieldsOf(fieldsOf(stored).request);
  return typeof partnerSampleId === 'string' && typeof idempotencyKey === 'string';
};

keepForPlayer(useUnseenTrades, UNSEEN_TRADES_KEY, {
  load: (stored) => ({ trades: Array.isArray(stored) ? stored.filter(isTrade) : [] }),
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
