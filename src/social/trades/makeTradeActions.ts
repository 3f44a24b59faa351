import { queryClient } from '@/api/queryClient';
import { createIdempotencyKey } from '@/api/requestKey';
import { socialApi } from '@/api/socialApi';
import type { TradeMadeAnswer, TradePair, TradesScreenAnswer } from '@/contract/trades';
import { logWalk } from '@/foundation/walkLog';
import { invalidateAfterTrade, invalidateWithCards } from '../changesActions';
import { TRADE_OFFER_KEY, TRADES_SCREEN_KEY } from '../queryKeys';
import { dropTrade, keepTrade, type UnseenTrade, unseenTrades } from '../unseenStore';
import { refreshIncomingTrades } from './incomingTradesQuery';
import { classifyTradeError, isTradeSettled, tradeFailureStalesPairs } from './tradeFailure';
import { rememberDoneTrade } from './tradesStore';

const newTradeRequestKey = () => createIdempotencyKey('trade');

/**
 * Trades one of the player's spares for one on another player's shelf. With `cardId`, the server
 * picks the player's spare.
 */
export type TradeToMake = {
  partnerSampleId: string;
  /** The card that the player's spare belongs to. */
  mineCardId: string | null;
} & ({ sampleId: string; cardId?: undefined } | { cardId: string; sampleId?: undefined });

const isSame = (one: Partial<TradeToMake>, other: Partial<TradeToMake>) =>
  one.partnerSampleId === other.partnerSampleId &&
  one.sampleId === other.sampleId &&
  one.cardId === other.cardId;

function dropPair(partnerSampleId: string): void {
  queryClient.setQueriesData<TradesScreenAnswer | null>(
    { queryKey: TRADES_SCREEN_KEY },
    (answer) =>
      answer && {
        ...answer,
        pairs: answer.pairs.filter((pair) => pair.partnerSampleId !== partnerSampleId),
        total: Math.max(0, answer.total - 1),
      },
  );
}

/** Trades whose request is pending. */
const underWay = new Set<string>();

async function send(trade: UnseenTrade): Promise<TradeMadeAnswer> {
  const { request, mineCardId } = trade;
  const { idempotencyKey, partnerSampleId } = request;
  underWay.add(idempotencyKey);
  try {
    const answer = await socialApi.makeTrade(request);
    const { box, replayed } = answer;
    logWalk('trades', `traded: ${box.outcome}${replayed ? ' (replayed)' : ''}`);
    keepTrade({ ...trade, tradeId: box.id });
    rememberDoneTrade(answer);
    invalidateAfterTrade([box.card?.id, mineCardId]);
    return answer;
  } catch (error) {
    const failure = classifyTradeError(error);
    logWalk('trades', `trade refused: ${failure.kind}`);
    if (isTradeSettled(error)) dropTrade(idempotencyKey);
    if (failure.kind === 'pairTaken') dropPair(partnerSampleId);
    if (tradeFailureStalesPairs(failure)) {
      invalidateWithCards([TRADES_SCREEN_KEY, TRADE_OFFER_KEY]);
      // The partner may have started the same trade meanwhile.
      void refreshIncomingTrades();
    }
    throw error;
  } finally {
    underWay.delete(idempotencyKey);
  }
}

const isOpen = ({ tradeId }: UnseenTrade) => tradeId === null;

/**
 * Makes a trade. Its key is stored until the player has seen the box: after a lost response, the
 * next press repeats the same trade instead of making a second one.
 */
export async function makeTrade({ mineCardId, ...pair }: TradeToMake): Promise<TradeMadeAnswer> {
  const known = unseenTrades().find((trade) => isOpen(trade) && isSame(trade.request, pair));
  const request = { ...pair, idempotencyKey: newTradeRequestKey() };
  const trade = known ?? { request, mineCardId, tradeId: null };
  keepTrade(trade);
  try {
    return await send(trade);
  } catch (error) {
    // The player may have taken this pair already, with another spare, and the response was lost.
    const earlier = unseenTrades().find(
      (one) => isOpen(one) && one !== trade && one.request.partnerSampleId === pair.partnerSampleId,
    );
    if (!earlier || classifyTradeError(error).kind !== 'pairTaken') throw error;
    return send(earlier);
  }
}

const ask = (trades: readonly UnseenTrade[]) =>
  Promise.allSettled(
    trades.filter(({ request }) => !underWay.has(request.idempotencyKey)).map(send),
  );

/** Whether the player's spare is gone. Null if this is unknown. */
async function isSpareGone({ request, mineCardId }: UnseenTrade): Promise<boolean | null> {
  const offer = mineCardId && (await socialApi.getTradeOffer(mineCardId).catch(() => null));
  if (!offer) return null;
  return 'sampleId' in request
    ? offer.samples.every(({ sampleId }) => sampleId !== request.sampleId)
    : offer.samples.length === 0;
}

/**
 * If a pair is no longer offered, its trade may have been made although the response was lost. But
 * not every pair is listed: while the player has the spare, repeating the request would make a trade
 * that the app has reported as failed.
 */
export async function askForLostTrades(
  offered: readonly Pick<TradePair, 'partnerSampleId'>[],
): Promise<void> {
  const isOffered = ({ request }: UnseenTrade) =>
    offered.some(({ partnerSampleId }) => partnerSampleId === request.partnerSampleId);
  const follow = async (trade: UnseenTrade) => {
    const isGone = await isSpareGone(trade);
    // The player may have repeated the trade meanwhile, and opened its box.
    if (!unseenTrades().includes(trade)) return;
    const key = trade.request.idempotencyKey;
    if (isGone) return ask([trade]);
    if (isGone === null || underWay.has(key)) return;
    dropTrade(key);
    // If the server was to pick the spare, it may have taken another one of the card.
    if ('cardId' in trade.request) await refreshIncomingTrades();
  };
  await Promise.all(
    unseenTrades()
      .filter((trade) => isOpen(trade) && !isOffered(trade))
      .map(follow),
  );
}

/** Restores boxes that the player had not opened when the app was closed. */
export const bringBackTrades = (isKnown: (tradeId: string) => boolean) =>
  ask(unseenTrades().filter(({ tradeId }) => tradeId !== null && !isKnown(tradeId)));
