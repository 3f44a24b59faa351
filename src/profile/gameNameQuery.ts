import { useMutation, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { api } from '@/api/api';
import { ignoreWhilePending } from '@/api/ignoreWhilePending';
import { invalidateQuery, refetchAfterFailure } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import { retryUnless } from '@/api/retryRules';
import type { MeAnswer } from '@/contract/account';
import type { GameName, GameNameAnswer, GameNameChoice } from '@/contract/profile';

const GAME_NAME_OPTIONS_KEY = ['gameNameOptions'] as const;
const CHOOSE_KEY = ['gameName', 'choose'] as const;

/**
 * Names to choose from. `more` requests another batch. A batch does not change while the player can
 * choose from it.
 */
export function useGameNameOptions() {
  const [batch, setBatch] = useState(0);
  const { data, isError } = useQuery({
    queryKey: [...GAME_NAME_OPTIONS_KEY, batch],
    queryFn: api.getGameNameOptions,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: 0,
    retry: retryUnless(404),
  });
  const more = () => setBatch((now) => now + 1);
  return { options: data?.options ?? null, error: isError, more };
}

/** Updates the cached player in every language. */
function changeGameName(change: (name: GameName | null) => GameName | null): void {
  queryClient.setQueriesData<MeAnswer>({ queryKey: ME_KEY }, (me) =>
    me?.user ? { ...me, user: { ...me.user, gameName: change(me.user.gameName) } } : me,
  );
}

/** The name may have been changed although the response was lost. */
async function choose(choice: GameNameChoice): Promise<GameNameAnswer> {
  try {
    return await api.chooseGameName(choice);
  } catch (error) {
    await refetchAfterFailure(queryClient, ME_KEY);
    const held = queryClient.getQueriesData<MeAnswer>({ queryKey: ME_KEY });
    const gameName = held
      .map(([, me]) => me?.user?.gameName)
      .find((name) => name?.adj === choice.adj && name.noun === choice.noun);
    if (!gameName) throw error;
    return { gameName };
  }
}

export function useChooseGameName() {
  const choice = useMutation({
    mutationKey: CHOOSE_KEY,
    mutationFn: choose,
    onSuccess: ({ gameName }) => {
      changeGameName(() => gameName);
      // A pending response contains the old name.
      void invalidateQuery(queryClient, ME_KEY);
    },
  });
  return { ...choice, mutate: ignoreWhilePending(CHOOSE_KEY, choice.mutate) };
}

/** Reports that the player was notified of the new name. */
export const useMarkGameNameRenamedSeen = () =>
  useMutation({
    mutationFn: () => api.markGameNameRenamedSeen(),
    onMutate: () => changeGameName((name) => name && { ...name, renamedNotice: false }),
  });
