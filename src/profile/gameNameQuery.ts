import { useMutation, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { api } from '@/api/api';
import { ApiError } from '@/api/apiErrors';
import { ME_KEY } from '@/api/meQuery';
import { onceAtATime } from '@/api/onceAtATime';
import { queryClient } from '@/api/queryClient';
import { readAgain } from '@/api/readAgain';
import type { MeAnswer } from '@/contract/account';
import type { GameName } from '@/contract/profile';

const GAME_NAME_OPTIONS_KEY = ['gameNameOptions'] as const;
const CHOOSE_KEY = ['gameName', 'choose'] as const;
const retriesAtMost = 2;

/** Names to choose from. `more` asks for another batch; each stays as it is while it can be tapped. */
export function useGameNameOptions() {
  const [batch, setBatch] = useState(0);
  const { data, isError } = useQuery({
    queryKey: [...GAME_NAME_OPTIONS_KEY, batch],
    queryFn: api.getGameNameOptions,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    retry: (failures, error) =>
      failures < retriesAtMost && !(error instanceof ApiError && error.status === 404),
  });
  const more = () => setBatch((now) => now + 1);
  return { options: data?.options ?? null, error: isError, more };
}

/** In every language at once. */
function changeGameName(change: (name: GameName | null) => GameName | null): void {
  queryClient.setQueriesData<MeAnswer>({ queryKey: ME_KEY }, (me) =>
    me?.user ? { ...me, user: { ...me.user, gameName: change(me.user.gameName) } } : me,
  );
}

export function useChooseGameName() {
  const choice = useMutation({
    mutationKey: CHOOSE_KEY,
    mutationFn: api.chooseGameName,
    onSuccess: ({ gameName }) => changeGameName(() => gameName),
    // An answer under way holds the old name; one that was lost may have brought the new one.
    onSettled: () => void readAgain(queryClient, ME_KEY),
  });
  return { ...choice, mutate: onceAtATime(CHOOSE_KEY, choice.mutate) };
}

/** The player has been told that the name was changed. */
export const useMarkGameNameRenamedSeen = () =>
  useMutation({
    mutationFn: () => api.markGameNameRenamedSeen(),
    onMutate: () => changeGameName((name) => name && { ...name, renamedNotice: false }),
  });
