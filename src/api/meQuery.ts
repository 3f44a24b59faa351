import { queryOptions, useQuery } from '@tanstack/react-query';
import type { MeAnswer } from '@/contract/account';
import type { AppLang } from '@/i18n/language';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { api } from './api';
import { queryClient } from './queryClient';

export const ME_KEY = ['me'] as const;

/** With the language in its key: the server words some of the answer. */
export const meQueryOptions = (lang: AppLang) =>
  queryOptions({
    queryKey: [...ME_KEY, lang],
    queryFn: api.getMe,
    initialData: knownInAnotherLanguage,
    initialDataUpdatedAt: 0,
  });

/** It is the same player: no screen goes blank for the words of another language, also without a network. */
const knownInAnotherLanguage = () =>
  queryClient
    .getQueriesData<MeAnswer>({ queryKey: ME_KEY })
    .flatMap(([, me]) => me ?? [])
    .at(0);

function useMeOptions() {
  const lang = useLocaleStore((state) => state.lang);
  const enabled = useSession((session) => session.accessToken !== null);
  return { ...meQueryOptions(lang), enabled };
}

/** The player. */
export function useMe(): MeAnswer | null {
  const options = useMeOptions();
  const { data } = useQuery(options);
  return options.enabled ? (data ?? null) : null;
}

/** The same for the screen that is all about the player: read anew when it opens, and it may fail. */
export const useMeAnew = () => useQuery({ ...useMeOptions(), staleTime: 0 });
