import { queryOptions, useQuery } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { isApiStatus } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { useWalkStore, walkReadTicket } from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { offerSoftAsk, softAskTicket } from '@/asks/softAskStore';
import type { WalkStateAnswer } from '@/contract/walks';
import { useSignedIn } from '@/session/sessionStore';
import { isWalkTold, tellWalkSeen } from './seenSummariesFile';

const WALK_STATE_QUERY_KEY = ['walks', 'summary'] as const;
const freshMs = 60_000;

/** The server has walks disabled. */
const isWalksOff = (error: unknown): boolean => isApiStatus(error, 404);

/**
 * Removes a summary that the player has seen in an earlier session of the app, if the server was
 * not notified.
 */
function withoutTold(answer: WalkStateAnswer): WalkStateAnswer {
  const { summary } = answer;
  if (!summary || !isWalkTold(summary.id)) return answer;
  void tellWalkSeen(summary.id);
  return { ...answer, summary: null };
}

const walkStateQueryOptions = queryOptions({
  queryKey: WALK_STATE_QUERY_KEY,
  queryFn: async () => {
    const [walkTicket, askTicket] = [walkReadTicket(), softAskTicket()];
    const answer = withoutTold(await walksApi.getWalkState());
    useWalkStore.getState().applyWalkState(answer, walkTicket);
    offerSoftAsk(answer.ask, askTicket);
    return answer;
  },
  staleTime: freshMs,
  refetchOnWindowFocus: ({ state }) => !isWalksOff(state.error),
});

/** True once the app has loaded whether there is a walk, or that the server has walks disabled. */
export function useWalkStateKnown(): boolean {
  const { data, error } = useQuery({ ...walkStateQueryOptions, enabled: false });
  return data !== undefined || isWalksOff(error);
}

function refreshWhenStale(): void {
  if (isWalksOff(queryClient.getQueryState(WALK_STATE_QUERY_KEY)?.error)) return;
  void queryClient.refetchQueries({
    queryKey: WALK_STATE_QUERY_KEY,
    // `stale: true` depends on a timer, which does not run while the app is in the background.
    predicate: (query) => query.isStaleByTime(freshMs),
  });
}

/** Call when the cached walk may be outdated. */
export const readWalkState = (): void =>
  void queryClient.refetchQueries({ queryKey: WALK_STATE_QUERY_KEY });

/** Keeps the walk's state up to date while the app is open. */
export function useWalkStateWatcher(): void {
  useQuery({ ...walkStateQueryOptions, enabled: useSignedIn() });
}

/** Refetches an outdated state when the screen is focused. */
export const useWalkStateOnFocus = (): void => useFocusEffect(refreshWhenStale);
