import { router } from 'expo-router';
import { socialApi } from '@/api/socialApi';
import { requestSignIn, SIGN_IN_NEED_TRIGGER } from '@/asks/askOutcomeActions';
import type { GiftReturnSuggest } from '@/contract/gifts';
import type { TradeShelveRequest } from '@/contract/trades';
import { logWalk } from '@/foundation/walkLog';
import { useLoginRetryHandler } from '@/session/loginWall';
import { isAccount, useSession } from '@/session/sessionStore';
import { openTradeBox } from './boxes/openBoxActions';
import { invalidateAfterShelf } from './changesActions';
import { textOrNull } from './codeKinds';
import { openFriendSheet } from './friends/friendSheetStore';
import { makeTrade, type TradeToMake } from './trades/makeTradeActions';
import { classifyTradeError } from './trades/tradeFailure';

const GIFT_WALL_ACTION = 'gift';

/** The gift that a guest wanted to give before signing in. */
type GiftRetry = { cardId: string | null; sampleId: string | null };

/** Only accounts can give: a guest signs in first, then continues. */
export const requestGiftSignIn = (params: Partial<GiftRetry>) =>
  requestSignIn(SIGN_IN_NEED_TRIGGER, GIFT_WALL_ACTION, params);

/** Continues a guest's gift after sign-in. */
export const useGiftLoginRetry = (goOn: (retry: GiftRetry) => void) =>
  useLoginRetryHandler(GIFT_WALL_ACTION, ({ params }) =>
    goOn({ cardId: textOrNull(params.cardId), sampleId: textOrNull(params.sampleId) }),
  );

const GIVE_BACK_WALL_ACTION = 'giveBack';

/** Offers the player's spares to the friend who sent a gift. A guest signs in first. */
export function giveBack({ friendId, name }: Pick<GiftReturnSuggest, 'friendId' | 'name'>): void {
  if (isAccount(useSession.getState())) openFriendSheet(friendId, { reply: true, name });
  else requestSignIn(SIGN_IN_NEED_TRIGGER, GIVE_BACK_WALL_ACTION, { friendId, name });
}

/** Continues a guest's gift in return after sign-in. */
export const useGiveBackLoginRetry = () =>
  useLoginRetryHandler(GIVE_BACK_WALL_ACTION, ({ params }) => {
    const friendId = textOrNull(params.friendId);
    if (friendId) giveBack({ friendId, name: textOrNull(params.name) });
  });

export const TRADE_WALL_ACTION = 'trade';

/** Only accounts can trade: a guest signs in first, and the action then continues. */
export const requestTradeSignIn = (params: Record<string, unknown> = {}) =>
  requestSignIn(SIGN_IN_NEED_TRIGGER, TRADE_WALL_ACTION, params);

/** The action that a guest wanted to do. */
type TradeRetry =
  | { kind: 'deal'; trade: TradeToMake }
  | { kind: 'shelve'; spare: TradeShelveRequest; cardId: string | null }
  | { kind: 'screen' };

export function parseTradeRetry(params: Record<string, unknown>): TradeRetry {
  const [partnerSampleId, sampleId, cardId] = [
    textOrNull(params.partnerSampleId),
    textOrNull(params.sampleId),
    textOrNull(params.cardId),
  ];
  const spare = sampleId ? { sampleId } : cardId ? { cardId } : null;
  if (!spare) return { kind: 'screen' };
  return partnerSampleId
    ? { kind: 'deal', trade: { partnerSampleId, mineCardId: cardId, ...spare } }
    : { kind: 'shelve', spare, cardId };
}

const openTrades = () => router.navigate('/trades');
const log = (line: string) => logWalk('trades', line);

async function shelve(spare: TradeShelveRequest, cardId: string | null): Promise<void> {
  try {
    const { replayed } = await socialApi.shelveTradeSample(spare);
    log(`shelved after sign-in${replayed ? ' (replayed)' : ''}`);
    invalidateAfterShelf(cardId);
  } catch (error) {
    const { kind } = classifyTradeError(error);
    log(`shelve after sign-in refused: ${kind}`);
    // The trades screen shows the reason.
    if (kind === 'early' || kind === 'device') openTrades();
    else if (kind !== 'offline' && kind !== 'guest') invalidateAfterShelf(cardId);
  }
}

async function deal(trade: TradeToMake): Promise<void> {
  try {
    const { box } = await makeTrade(trade);
    log(`traded after sign-in: ${box.outcome}`);
    openTradeBox(box.id);
  } catch (error) {
    const { kind } = classifyTradeError(error);
    log(`trade after sign-in refused: ${kind}`);
    if (kind !== 'guest') openTrades();
  }
}

/** Continues the guest's action after sign-in. Never fails. */
export async function continueTradeAfterSignIn(retry: TradeRetry): Promise<void> {
  if (retry.kind === 'screen') openTrades();
  else if (retry.kind === 'shelve') await shelve(retry.spare, retry.cardId);
  else await deal(retry.trade);
}
