import { queryOptions } from '@tanstack/react-query';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { queryClient } from '@/api/queryClient';
import { noRetry } from '@/api/retryRules';
import { socialApi } from '@/api/socialApi';
import type { IncomingTradesAnswer } from '@/contract/trades';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { isAccount, type SessionState, useSession } from '@/session/sessionStore';
import { invalidateAfterTrade } from '../changesActions';
import { TRADE_INCOMING_KEY } from '../queryKeys';
import { isTradeSeen, tellTradeSeen } from '../unseenStore';
import { applyIncomingTrades, offerTradeBoxesAgain, useTradesStore } from './tradesStore';

const freshMs = 300_000;

/** Guests cannot trade. */
export const canTrade = (session: SessionState) =>
  session.sessionHydrated && isAccount(session) && !session.linking;

/** Reports trades again that the player has already seen, and removes them from the list. */
function withoutSeen(answer: IncomingTradesAnswer): IncomingTradesAnswer {
  const seen = answer.items.filter(({ id }) => isTradeSeen(id));
  for (const { id } of seen) void tellTradeSeen(id);
  return { ...answer, items: answer.items.filter((box) => !seen.includes(box)) };
}

async function readIncomingTrades() {
  const told = await nullIfDisabled(socialApi.getIncomingTrades);
  const answer = told && withoutSeen(told);
  const known = useTradesStore.getState().boxes;
  const fresh = answer?.items.filter(({ id }) => !known[id]) ?? [];
  applyIncomingTrades(answer);
  // The store now has the names in this language, so the responses in others are outdated.
  void queryClient.invalidateQueries({ queryKey: TRADE_INCOMING_KEY, refetchType: 'none' });
  if (fresh.length > 0) {
    logWalk('trades', `incoming: ${fresh.length}`);
    invalidateAfterTrade(fresh.map(({ card }) => card?.id));
  }
  return answer;
}

/**
 * Loads trades that others have made with the player. `fresh` ignores the cache. Resolves to false
 * if there was no response; never fails.
 */
export async function refreshIncomingTrades({ fresh = true } = {}): Promise<boolean> {
  if (!canTrade(useSession.getState())) return true;
  const query = queryOptions({
    queryKey: [...TRADE_INCOMING_KEY, useLocaleStore.getState().lang],
    queryFn: readIncomingTrades,
    staleTime: fresh ? 0 : freshMs,
    retry: noRetry,
  });
  try {
    await queryClient.fetchQuery(query);
    return true;
  } catch (error) {
    logWalk('trades', `incoming later: ${String(error).slice(0, 80)}`);
    return false;
  }
}

/** Loads new boxes on the player's request, and offers boxes again that were closed unopened. */
export async function offerIncomingTrades(): Promise<void> {
  if (await refreshIncomingTrades()) offerTradeBoxesAgain();
}
