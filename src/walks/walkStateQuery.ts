import { queryOptions, useQuery } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useEffect } from 'react';
import { ApiError } from '@/api/apiErrors';
import { queryClient } from '@/api/queryClient';
import { useWalkStore, walkReadTicket } from '@/api/stores/walkStore';
import { walksApi } from '@/api/walksApi';
import { offerSoftAsk, softAskTicket } from '@/asks/softAskStore';
import type { WalkStateAnswer } from '@/contract/walks';
import { appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';
import { isWalkTold, tellWalkSeen } from './toldWalksFile';

const WALK_STATE_QUERY_KEY = ['walks', 'summary'] as const;

/** The server keeps no walks at all. */
const isWalksOff = (error: unknown): boolean => error instanceof ApiError && error.status === 404;

/** The player has seen this summary in an earlier run, and the server has not heard of it. */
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
  staleTime: 60_000,
  refetchOnWindowFocus: false,
});

/** Whether a walk is under way, or whether the server keeps none, is no longer open. */
export function useWalkStateKnown(): boolean {
  const { data, error } = useQuery({ ...walkStateQueryOptions, enabled: false });
  return data !== undefined || isWalksOff(error);
}

function refreshWhenStale(): void {
  if (isWalksOff(queryClient.getQueryState(WALK_STATE_QUERY_KEY)?.error)) return;
  void queryClient.refetchQueries({ queryKey: WALK_STATE_QUERY_KEY, stale: true });
}

/** Whatever was known of the walk may be wrong now. */
export const readWalkState = (): void =>
  void queryClient.refetchQueries({ queryKey: WALK_STATE_QUERY_KEY });

/** Keeps the player's walk in view for as long as the app runs. */
export function useWalkStateWatcher(): void {
  const signedIn = useSession((session) => session.accessToken !== null);
  useQuery({ ...walkStateQueryOptions, enabled: signedIn });
  useEffect(
    () =>
      appState.subscribe((state) => {
        if (state === 'active') refreshWhenStale();
      }),
    [],
  );
}

/** Looks again whenever the screen comes back into view. */
export const useWalkStateOnFocus = (): void => useFocusEffect(refreshWhenStale);
