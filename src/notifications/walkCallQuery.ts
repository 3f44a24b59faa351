import {
  mutationOptions,
  queryOptions,
  useMutation,
  useMutationState,
  useQuery,
} from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { refetchAfterFailure } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import type { WalkCallChange, WalkCallSettings } from '@/contract/profile';
import { useSignedIn } from '@/session/sessionStore';

const WALK_CALL_QUERY_KEY = ['walk-call'] as const;
const WALK_CALL_MUTATION_KEY = ['walk-call', 'write'] as const;

export const walkCallQueryOptions = queryOptions({
  queryKey: WALK_CALL_QUERY_KEY,
  queryFn: accountApi.getWalkCall,
  staleTime: 300_000,
});

export const patchWalkCallSettings = (
  settings: WalkCallSettings,
  { enabled, hour }: WalkCallChange,
): WalkCallSettings => ({ ...settings, enabled, hour: hour ?? settings.hour, asked: true });

/**
 * The server's settings with all pending changes applied. If a change fails, it is removed and the
 * server's value shows again.
 */
export function useWalkCallSettings(): WalkCallSettings | null {
  const enabled = useSignedIn();
  const { data } = useQuery({ ...walkCallQueryOptions, enabled });
  const changes = useMutationState({
    filters: { mutationKey: WALK_CALL_MUTATION_KEY, status: 'pending' },
    select: ({ state }) => state.variables as WalkCallChange,
  });
  return data ? changes.reduce(patchWalkCallSettings, data) : null;
}

/** Sends changes one at a time, in order. */
const walkCallWriteOptions = mutationOptions({
  mutationKey: WALK_CALL_MUTATION_KEY,
  scope: { id: 'walk-call' },
  mutationFn: accountApi.putWalkCall,
  onSuccess: async (settings) => {
    // A pending request may return the settings from before the change.
    await queryClient.cancelQueries({ queryKey: WALK_CALL_QUERY_KEY });
    queryClient.setQueryData(WALK_CALL_QUERY_KEY, settings);
  },
  // The server may have saved the change although the request failed. It stays visible until the
  // refetch has finished.
  onError: () => refetchAfterFailure(queryClient, WALK_CALL_QUERY_KEY),
});
export const useWriteWalkCall = () => useMutation(walkCallWriteOptions);
