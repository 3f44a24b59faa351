import { useIsMutating, useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { ApiError } from '@/api/apiErrors';
import { ignoreWhilePending } from '@/api/ignoreWhilePending';
import { refetchAfterFailure } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { getWalkTaskState, useWalkTask } from '@/api/stores/walkTaskStore';
import { walksApi } from '@/api/walksApi';
import type { MeAnswer } from '@/contract/account';
import type { LatLng } from '@/contract/calls';

/** Only "other" needs a message: after the others, the refetched task shows the reason. */
export function walkTaskReplaceFailure(error: unknown): 'off' | 'none' | 'done' | 'other' {
  if (!(error instanceof ApiError)) return 'other';
  const { status, code } = error;
  if (status === 404 && code === 'NOT_FOUND') return 'off';
  if (code === 'WALK_TASK_NONE') return 'none';
  return code === 'WALK_TASK_DONE' ? 'done' : 'other';
}

const swapKey = ['walkTask', 'replace'] as const;

/** Replaces the walk task. The new one is near `at`, if that is known. */
export function useReplaceWalkTask(at: LatLng | null) {
  const task = useWalkTask();
  const [failedId, setFailedId] = useState<string | null>(null);

  const { mutate, isPending } = useMutation({
    mutationKey: swapKey,
    mutationFn: (taskId: string | undefined) => walksApi.replaceWalkTask(at, taskId),
    onMutate: () => setFailedId(null),
    onSuccess: () => {
      const walkTask = getWalkTaskState().task;
      queryClient.setQueriesData<MeAnswer>({ queryKey: ME_KEY }, (me) => me && { ...me, walkTask });
    },
    onError: async (error, swappedId) => {
      await refetchAfterFailure(queryClient, ME_KEY);
      if (walkTaskReplaceFailure(error) === 'other') setFailedId(swappedId ?? null);
    },
  });

  return {
    replace: ignoreWhilePending(swapKey, () => mutate(getWalkTaskState().task?.id)),
    swapping: isPending,
    /** A new task clears the error. */
    failed: failedId !== null && failedId === task?.id,
    forgetFailure: () => setFailedId(null),
  };
}

export const useIsSwappingTask = (): boolean => useIsMutating({ mutationKey: swapKey }) > 0;
