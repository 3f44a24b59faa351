import { queryOptions } from '@tanstack/react-query';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { socialApi } from '@/api/socialApi';
import { POUCH_KEY } from '@/api/stores/pouchCache';
import { unlessOff } from '@/api/unlessOff';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { type SessionState, useSession } from '@/session/sessionStore';
import { noTradeRetry } from '../noRetry';
import { applyIncomingTrades, useTradesStore } from './tradesStore';

const freshMs = 300_000;

/** Only accounts trade. */
export const canTrade = ({ sessionHydrated, accessToken, accountKind, linking }: SessionState) =>
  sessionHydrated && accessToken !== null && accountKind === 'account' && !linking;

/** Everything that a trade changes: what was given, what came, and whom with. */
export function readAfterTrade(cardIds: readonly (string | null | undefined)[]): void {
  const keys = [
    POUCH_KEY,
    ['trades', 'shelf'],
    ['trades', 'screen'],
    ['trades', 'offer'],
    ['gifts', 'stack'],
    ['gifts', 'friends'],
    ['gifts', 'friend'],
    ['collection'],
    ['me'],
    ['badges'],
    ['whereToLook', 'target'],
    ...cardIds.flatMap((id) => (id ? [['card', id]] : [])),
  ];
  for (const queryKey of keys) void readAgain(queryClient, queryKey);
}

async function readIncomingTrades() {
  const answer = await unlessOff(socialApi.getIncomingTrades);
  const known = useTradesStore.getState().boxes;
  const fresh = answer?.items.filter(({ id }) => !known[id]) ?? [];
  applyIncomingTrades(answer);
  if (fresh.length > 0) {
    logWalk('trades', `incoming: ${fresh.length}`);
    readAfterTrade(fresh.map(({ card }) => card?.id));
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
    queryKey: ['trades', 'incoming', useLocaleStore.getState().lang],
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
