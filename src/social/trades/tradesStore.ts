import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { IncomingTradesAnswer, TradeBox, TradeMadeAnswer } from '@/contract/trades';

export type TradeBoxEntry = {
  box: TradeBox;
  /** "passive": somebody has taken a spare off the player's shelf. "initiator": the player made the trade. */
  role: 'passive' | 'initiator';
  /** There is more to trade. */
  morePairs: boolean;
};

type TradesState = {
  /** Every box known in this run, by its trade: one that is on screen goes on when the list drops it. */
  boxes: Readonly<Record<string, TradeBoxEntry>>;
  incomingIds: readonly string[];
  canShelveMore: boolean;
  /** Had their screen in this run. */
  shownIds: readonly string[];
};

const initial: TradesState = { boxes: {}, incomingIds: [], canShelveMore: false, shownIds: [] };
export const useTradesStore = createPlayerStore(initial);

/** The id may come from a link, and be a word that every object knows. */
export const useTradeBox = (id: string): TradeBoxEntry | null =>
  useTradesStore(({ boxes }) => (Object.hasOwn(boxes, id) && boxes[id]) || null);

/** The trades whose boxes wait for the player. Null while trading is switched off. */
export function applyIncomingTrades(answer: IncomingTradesAnswer | null): void {
  const items = answer?.items ?? [];
  const incomingIds = items.map(({ id }) => id);
  const canShelveMore = answer?.canShelveMore ?? false;
  const { boxes, ...now } = useTradesStore.getState();
  const isKnown =
    canShelveMore === now.canShelveMore &&
    incomingIds.length === now.incomingIds.length &&
    incomingIds.every((id, index) => id === now.incomingIds[index] && boxes[id]);
  if (isKnown) return;
  const fresh = items.map((box): [string, TradeBoxEntry] => [
    box.id,
    { role: 'passive', morePairs: false, ...boxes[box.id], box },
  ]);
  useTradesStore.setState({
    boxes: { ...boxes, ...Object.fromEntries(fresh) },
    incomingIds,
    canShelveMore,
  });
}

/** The box of a trade that the player has just made. */
export const rememberDoneTrade = ({ box, morePairs }: TradeMadeAnswer): void =>
  useTradesStore.setState(({ boxes }) => ({
    boxes: { ...boxes, [box.id]: { box, role: 'initiator', morePairs } },
  }));

export const noteTradeBoxShown = (id: string): void =>
  useTradesStore.setState(({ shownIds }) =>
    shownIds.includes(id) ? {} : { shownIds: [...shownIds, id] },
  );

/** Boxes that were left unopened have their screen once more. */
export const offerTradeBoxesAgain = (): void =>
  useTradesStore.setState(({ shownIds, incomingIds }) => ({
    shownIds: shownIds.filter((id) => !incomingIds.includes(id)),
  }));
