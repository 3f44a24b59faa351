import {
  mutationOptions,
  queryOptions,
  useMutation,
  useMutationState,
  useQuery,
} from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { queryClient } from '@/api/queryClient';
import { readOutcome } from '@/api/readAgain';
import type { WalkCallChange, WalkCallSettings } from '@/contract/profile';
import { useSession } from '@/session/sessionStore';

export const WALK_CALL_QUERY_KEY = ['walk-call'] as const;
const WALK_CALL_MUTATION_KEY = ['walk-call', 'write'] as const;

export const walkCallQueryOptions = queryOptions({
  queryKey: WALK_CALL_QUERY_KEY,
  queryFn: accountApi.getWalkCall,
  staleTime: 300_000,
});

export const patchWalkCallSettings = (
  settings: WalkCallSettings,
  { enabled, hour = settings.hour ?? undefined }: WalkCallChange,
): WalkCallSettings => ({ ...settings, enabled, hour: hour ?? null, asked: true });

/**
 * What the server has said last, with the changes on their way to it. One that is refused just drops out:
 * what then shows is what holds.
 */
export function useWalkCallSettings(): WalkCallSettings | null {
  const enabled = useSession((session) => session.accessToken !== null);
  const { data } = useQuery({ ...walkCallQueryOptions, enabled });
  const changes = useMutationState({
    filters: { mutationKey: WALK_CALL_MUTATION_KEY, status: 'pending' },
    select: ({ state }) => state.variables as WalkCallChange,
  });
  return data ? changes.reduce(patchWalkCallSettings, data) : null;
}

/** Sends one change after the other, in the order in which they were made. */
const walkCallWriteOptions = mutationOptions({
  mutationKey: WALK_CALL_MUTATION_KEY,
  scope: { id: 'walk-call' },
  mutationFn: accountApi.putWalkCall,
  onSuccess: async (settings) => {
    // A question under way may have been answered before the change.
    await queryClient.cancelQueries({ queryKey: WALK_CALL_QUERY_KEY });
    queryClient.setQueryData(WALK_CALL_QUERY_KEY, settings);
  },
  // The change may have arrived all the same. It stays in view until that is known.
  onError: () => readOutcome(queryClient, WALK_CALL_QUERY_KEY),
});
export const useWriteWalkCall = () => useMutation(walkCallWriteOptions);
