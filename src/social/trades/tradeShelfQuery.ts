import { useMutation, useQuery } from '@tanstack/react-query';
import { ApiError, isClientError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { noRetry as retry } from '@/api/retryRules';
import { socialApi } from '@/api/socialApi';
import { POUCH_KEY, refreshPouchIfOutdated } from '@/api/stores/pouchCache';
import type { TradeShelfAnswer, TradeShelveAnswer, TradeShelveRequest } from '@/contract/trades';
import { logWalk } from '@/foundation/walkLog';
import { useLang } from '@/i18n/localeStore';
import { isAccount, useSession } from '@/session/sessionStore';
import { invalidateAfterShelf, invalidateAfterTrade, invalidateWithCards } from '../changesActions';
import { TRADE_OFFER_KEY, TRADE_SHELF_KEY, TRADES_SCREEN_KEY } from '../queryKeys';
import { refreshIncomingTrades } from './incomingTradesQuery';
import { classifyTradeError } from './tradeFailure';

const log = (line: string) => logWalk('trades', line);

/** The player's spares that others can trade for. */
export function useTradeShelf({ enabled = true } = {}) {
  const lang = useLang();
  const mayRead = useSession(isAccount);
  return useQuery({
    queryKey: [...TRADE_SHELF_KEY, lang],
    queryFn: async () => {
      const shelf = await socialApi.getTradeShelf();
      // Another player has traded for a spare: load the trade's box.
      if (refreshPouchIfOutdated('onShelf', shelf.items.length)) void refreshIncomingTrades();
      return shelf;
    },
    enabled: mayRead && enabled,
    staleTime: 0,
    retry,
  });
}

const keepOnShelf = (stays: (sampleId: string) => boolean) =>
  queryClient.setQueriesData<TradeShelfAnswer>(
    { queryKey: TRADE_SHELF_KEY },
    (shelf) => shelf && { items: shelf.items.filter(({ sampleId }) => stays(sampleId)) },
  );

const liesOnShelf = (sampleId: string) =>
  socialApi.getTradeShelf().then(
    ({ items }) => items.some((item) => item.sampleId === sampleId),
    () => false,
  );

/**
 * After a server error the spare may be on the shelf anyway: then the request counts as successful.
 */
async function shelve(request: TradeShelveRequest): Promise<TradeShelveAnswer> {
  try {
    return await socialApi.shelveTradeSample(request);
  } catch (error) {
    const isUnclear = error instanceof ApiError && !isClientError(error) && 'sampleId' in request;
    if (isUnclear && (await liesOnShelf(request.sampleId))) return { replayed: true };
    throw error;
  }
}

/**
 * Call it if the response was lost: the spare may have moved. Refetches the screens below the sheet,
 * but keeps the sheet's list, so that the next press sends the same spare.
 */
const refetchBelow = () => invalidateWithCards([POUCH_KEY, TRADES_SCREEN_KEY]);

/** Puts a spare on the shelf: a given one, or one of a card that the server picks. */
export const useShelveSample = (cardId: string | null = null) =>
  useMutation({
    mutationFn: shelve,
    onSuccess: ({ replayed }) => {
      log(`shelved${replayed ? ' (replayed)' : ''}`);
      invalidateAfterShelf(cardId);
    },
    onError: (error) => {
      const { kind } = classifyTradeError(error);
      log(`shelve refused: ${kind}`);
      if (!isClientError(error)) refetchBelow();
      else if (kind !== 'guest') invalidateAfterShelf(cardId);
    },
  });

/**
 * Takes a spare back into the pouch. If another player has just traded for it, loads the trade's
 * box.
 */
export const useTakeFromShelf = (cardId: string | null = null) =>
  useMutation({
    mutationFn: socialApi.takeTradeSample,
    onSuccess: ({ sampleId, returned }) => {
      log(`taken${returned ? '' : ' (already)'}`);
      keepOnShelf((id) => id !== sampleId);
      invalidateAfterShelf(cardId);
    },
    onError: (error, sampleId) => {
      const { kind } = classifyTradeError(error);
      log(`take refused: ${kind}`);
      if (!isClientError(error)) refetchBelow();
      if (kind !== 'traded') return;
      keepOnShelf((id) => id !== sampleId);
      void refreshIncomingTrades();
      invalidateAfterTrade([cardId]);
    },
  });

export const useTakeAllFromShelf = () =>
  useMutation({
    mutationFn: socialApi.takeAllTradeSamples,
    onSuccess: ({ returned }) => {
      log(`taken all: ${returned.length}`);
      keepOnShelf(() => false);
      invalidateAfterShelf();
    },
    onError: (error) => {
      log(`take all failed: ${classifyTradeError(error).kind}`);
      if (!isClientError(error)) refetchBelow();
    },
  });

/**
 * The spares of a card that can be given for a partner's. Once loaded, refetched only when the sheet
 * opens: after a lost response, the next press must send the same spare.
 */
export function useTradeOffer(cardId: string | null, partnerSampleId: string | null = null) {
  const lang = useLang();
  const mayRead = useSession(isAccount);
  return useQuery({
    queryKey: [...TRADE_OFFER_KEY, cardId, partnerSampleId, lang],
    queryFn: () => socialApi.getTradeOffer(cardId ?? '', partnerSampleId ?? undefined),
    enabled: mayRead && cardId !== null,
    staleTime: 0,
    refetchOnReconnect: ({ state }) => state.data === undefined,
    refetchOnWindowFocus: false,
    retry,
  });
}
