import { queryOptions } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { socialApi } from '@/api/socialApi';
import { unlessOff } from '@/api/unlessOff';
import type { IncomingTradesAnswer } from '@/contract/trades';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { isAccount, type SessionState, useSession } from '@/session/sessionStore';
import { noTradeRetry } from '../noRetry';
import { isTradeSeen, tellTradeSeen } from './seenTradesFile';
import { invalidateAfterTrade } from './tradeChangesActions';
import { TRADE_INCOMING_KEY } from './tradeKeys';
import { applyIncomingTrades, offerTradeBoxesAgain, useTradesStore } from './tradesStore';

const freshMs = 300_000;

/** Only accounts trade. */
export const canTrade = (session: SessionState) =>
  session.sessionHydrated && isAccount(session) && !session.linking;

/** What the player has seen already is told once more, and not shown again. */
function withoutSeen(answer: IncomingTradesAnswer): IncomingTradesAnswer {
  const seen = answer.items.filter(({ id }) => isTradeSeen(id));
  for (const { id } of seen) void tellTradeSeen(id);
  return { ...answer, items: answer.items.filter((box) => !seen.includes(box)) };
}

async function readIncomingTrades() {
  const told = await unlessOff(socialApi.getIncomingTrades);
  const answer = told && withoutSeen(told);
  const known = useTradesStore.getState().boxes;
  const fresh = answer?.items.filter(({ id }) => !known[id]) ?? [];
  applyIncomingTrades(answer);
  if (fresh.length > 0) {
    logWalk('trades', `incoming: ${fresh.length}`);
    invalidateAfterTrade(fresh.map(({ card }) => card?.id));
  }
  return answer;
}

/**
 * Reads what others have traded with the player; `fresh`: now, whatever was read before. False when there was
 * no answer. Never fails.
 */
export async function refreshIncomingTrades({ fresh = true } = {}): Promise<boolean> {
  if (!canTrade(useSession.getState())) return true;
  const query = queryOptions({
    queryKey: [...TRADE_INCOMING_KEY, useLocaleStore.getState().lang],
    queryFn: readIncomingTrades,
    staleTime: fresh ? 0 : freshMs,
    retry: noTradeRetry,
  });
  try {
    await queryClient.fetchQuery(query);
    return true;
  } catch (error) {
    logWalk('trades', `incoming later: ${String(error).slice(0, 80)}`);
    return false;
  }
}

/** The player asks to see what others have left, also in a box that was closed again unopened. */
export async function offerIncomingTrades(): Promise<void> {
  if (await refreshIncomingTrades()) offerTradeBoxesAgain();
}
