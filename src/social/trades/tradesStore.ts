import { replaceEqualDeep } from '@tanstack/react-query';
import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { IncomingTradesAnswer, TradeBox, TradeMadeAnswer } from '@/contract/trades';

export type TradeBoxEntry = {
  box: TradeBox;
  /**
   * "passive": another player took a spare from the player's shelf. "initiator": the player made
   * the trade.
   */
  role: 'passive' | 'initiator';
  /** More trades are possible. */
  morePairs: boolean;
};

type TradesState = {
  /**
   * All boxes of this session of the app, by trade id. A box on screen stays usable when the
   * server's list drops it.
   */
  boxes: Readonly<Record<string, TradeBoxEntry>>;
  incomingIds: readonly string[];
  canShelveMore: boolean;
  /** Their screen has been shown in this session of the app. */
  shownIds: readonly string[];
};

const initial: TradesState = { boxes: {}, incomingIds: [], canShelveMore: false, shownIds: [] };
export const useTradesStore = createPlayerStore(initial);

/** The id may come from a link, and be the name of an `Object.prototype` property. */
export const useTradeBox = (id: string): TradeBoxEntry | null =>
  useTradesStore(({ boxes }) => (Object.hasOwn(boxes, id) && boxes[id]) || null);

/**
 * Applies the list of trades whose boxes are unopened. Null while trading is disabled. Also replaces
 * known boxes: their texts follow the language.
 */
export function applyIncomingTrades(answer: IncomingTradesAnswer | null): void {
  const items = answer?.items ?? [];
  useTradesStore.setState((now) => {
    const told = items.map((box): [string, TradeBoxEntry] => [
      box.id,
      { role: 'passive', morePairs: false, ...now.boxes[box.id], box },
    ]);
    return replaceEqualDeep(now, {
      ...now,
      boxes: { ...now.boxes, ...Object.fromEntries(told) },
      incomingIds: items.map(({ id }) => id),
      canShelveMore: answer?.canShelveMore ?? false,
    });
  });
}

/** Stores the box of a trade that the player has just made. */
export const rememberDoneTrade = ({ box, morePairs }: TradeMadeAnswer): void =>
  useTradesStore.setState(({ boxes }) => ({
    boxes: { ...boxes, [box.id]: { box, role: 'initiator', morePairs } },
  }));

export const noteTradeBoxShown = (id: string): void =>
  useTradesStore.setState(({ shownIds }) =>
    shownIds.includes(id) ? {} : { shownIds: [...shownIds, id] },
  );

/** Shows unopened boxes once more. */
export const offerTradeBoxesAgain = (): void =>
  useTradesStore.setState(({ shownIds, incomingIds }) => ({
    shownIds: shownIds.filter((id) => !incomingIds.includes(id)),
  }));
