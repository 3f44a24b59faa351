import { gameKeys } from '@/api/gameQueries';
import { invalidateQuery } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import {
  FRIEND_KEY,
  FRIENDS_KEY,
  MY_GIFTS_KEY,
  STACK_KEY,
  TRADE_OFFER_KEY,
  TRADE_SHELF_KEY,
  TRADES_SCREEN_KEY,
} from './queryKeys';

type CardId = string | null | undefined;

export function invalidateWithCards(
  keys: readonly (readonly unknown[])[],
  cardIds: CardId[] = [],
): void {
  const cards = cardIds.flatMap((id) => (id ? [['card', id]] : []));
  for (const queryKey of [...keys, ...cards]) void invalidateQuery(queryClient, queryKey);
}

export const invalidateFriends = () => invalidateWithCards([FRIENDS_KEY, FRIEND_KEY]);

/** Call after a spare has left the pouch as a gift, or has returned. */
export const invalidateGiverSide = (cardId?: CardId) =>
  invalidateWithCards(
    [POUCH_KEY, STACK_KEY, MY_GIFTS_KEY, ['collection'], FRIENDS_KEY, FRIEND_KEY],
    [cardId],
  );

/** Call after a gift was opened: it brings a new creature or sample, and perhaps a new friend. */
export const invalidateRecipientSide = (cardId?: CardId) =>
  invalidateWithCards([POUCH_KEY, ...gameKeys, MY_GIFTS_KEY, FRIENDS_KEY, FRIEND_KEY], [cardId]);

const ofShelf = [
  POUCH_KEY,
  STACK_KEY,
  TRADE_SHELF_KEY,
  TRADES_SCREEN_KEY,
  TRADE_OFFER_KEY,
  FRIENDS_KEY,
  FRIEND_KEY,
];

/** Call after a spare has moved from the pouch to the shelf, or back. */
export const invalidateAfterShelf = (cardId?: CardId) => invalidateWithCards(ofShelf, [cardId]);

/** Invalidates everything that a trade changes: given and received cards, and the partner. */
export const invalidateAfterTrade = (cardIds: CardId[]) =>
  invalidateWithCards([...ofShelf, ...gameKeys], cardIds);
