import { queryOptions, useMutation, useQuery } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback, useMemo, useRef } from 'react';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { queryClient } from '@/api/queryClient';
import { noRetry as retry } from '@/api/retryRules';
import { socialApi } from '@/api/socialApi';
import type { AppLang } from '@/i18n/language';
import { useLang, useLocaleStore } from '@/i18n/localeStore';
import { useSession, useSignedIn } from '@/session/sessionStore';
import { TRADES_SCREEN_KEY } from '../queryKeys';
import { unseenTrades } from '../unseenStore';
import { canTrade } from './incomingTradesQuery';
import { askForLostTrades, bringBackTrades, makeTrade } from './makeTradeActions';
import { tradesScreenState } from './tradeFailure';
import { useTradesStore } from './tradesStore';

/** Null while trading is disabled. */
const tradesScreenQuery = (lang: AppLang) =>
  queryOptions({
    queryKey: [...TRADES_SCREEN_KEY, lang],
    queryFn: async () => {
      const answer = await nullIfDisabled(socialApi.getTrades);
      if (answer) void askForLostTrades(answer.pairs);
      return answer;
    },
    staleTime: 0,
    retry,
  });

/**
 * The pairs on offer, refetched whenever the player returns to the screen. Guests load them too, to
 * see what trading is.
 */
export function useTradesScreen() {
  const lang = useLang();
  const enabled = useSignedIn();
  const query = useQuery({ ...tradesScreenQuery(lang), enabled });
  const { data, error, errorUpdateCount, refetch } = query;
  const isFirst = useRef(true);
  useFocusEffect(
    useCallback(() => {
      if (!isFirst.current && enabled) void refetch();
      isFirst.current = false;
    }, [enabled, refetch]),
  );
  const state = useMemo(() => tradesScreenState(data, error), [data, error]);
  return {
    state,
    refetch,
    /** The first load has failed, and is being repeated. */
    isRetrying: state.phase === 'loading' && errorUpdateCount > 0,
  };
}

export const useMakeTrade = () => useMutation({ mutationFn: makeTrade });

/** Looks for requested trades whose response was lost. Never fails. */
export async function refreshUnseenTrades(): Promise<void> {
  if (!canTrade(useSession.getState())) return;
  const trades = unseenTrades();
  const { boxes } = useTradesStore.getState();
  if (trades.some(({ tradeId }) => tradeId !== null)) await bringBackTrades((id) => id in boxes);
  if (!trades.some(({ tradeId }) => tradeId === null)) return;
  await queryClient.fetchQuery(tradesScreenQuery(useLocaleStore.getState().lang)).catch(() => {});
}
