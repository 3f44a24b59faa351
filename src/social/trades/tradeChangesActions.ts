import { gameKeys } from '@/api/gameQueries';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import { invalidateWithCards } from '../gifts/giftChangesActions';
import { FRIEND_KEY, FRIENDS_KEY, STACK_KEY } from '../gifts/giftKeys';
import { TRADE_OFFER_KEY, TRADE_SHELF_KEY, TRADES_SCREEN_KEY } from './tradeKeys';

type CardId = string | null | undefined;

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
