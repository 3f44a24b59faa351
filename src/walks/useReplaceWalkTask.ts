import { useIsMutating, useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import { ME_KEY } from '@/api/meQuery';
import { onceAtATime } from '@/api/onceAtATime';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import { getWalkTaskState, useWalkTask } from '@/api/stores/walkTaskStore';
import { walksApi } from '@/api/walksApi';
import type { MeAnswer } from '@/contract/account';
import { usePlayerPlace } from '@/position/playerPlaceStore';

/** "other" is the only one to tell: after the rest, the task itself shows what is the matter. */
export function walkTaskReplaceFailure(error: unknown): 'off' | 'none' | 'done' | 'other' {
  if (!(error instanceof ApiError)) return 'other';
  const { status, code } = error;
  if (status === 404 && code === 'NOT_FOUND') return 'off';
  if (code === 'WALK_TASK_NONE') return 'none';
  return code === 'WALK_TASK_DONE' ? 'done' : 'other';
}

const swapKey = ['walkTask', 'replace'] as const;
/** So long the player's record may take to tell how a swap without an answer went. */
const patienceMs = 1500;

/** Swaps the walk task for another one, near the player where the phone knows that place. */
export function useReplaceWalkTask() {
  const task = useWalkTask();
  const [failedId, setFailedId] = useState<string | null>(null);

  const { mutate, isPending } = useMutation({
    mutationKey: swapKey,
    mutationFn: () => {
      const { coords, trusted } = usePlayerPlace.getState();
      return walksApi.replaceWalkTask(trusted ? coords : null);
    },
    onMutate: () => {
      setFailedId(null);
      return getWalkTaskState().task?.id ?? null;
    },
    onSuccess: ({ walkTask }) =>
      void queryClient.setQueriesData<MeAnswer>(
        { queryKey: ME_KEY },
        (me) => me && { ...me, walkTask },
      ),
    onError: async (error, _, swappedId) => {
      // It may have been swapped all the same, and only the answer was lost.
      const patience = new Promise((resolve) => setTimeout(resolve, patienceMs));
      await Promise.race([readAgain(queryClient, ME_KEY), patience]);
      if (walkTaskReplaceFailure(error) === 'other') setFailedId(swappedId ?? null);
    },
  });

  return {
    replace: onceAtATime(swapKey, () => mutate()),
    swapping: isPending,
    /** Another task ends the complaint. */
    failed: failedId !== null && failedId === task?.id,
    forgetFailure: () => setFailedId(null),
  };
}

export const useIsSwappingTask = (): boolean => useIsMutating({ mutationKey: swapKey }) > 0;
