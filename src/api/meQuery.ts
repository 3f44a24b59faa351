import { queryOptions, useQuery } from '@tanstack/react-query';
import type { MeAnswer } from '@/contract/account';
import type { AppLang } from '@/i18n/language';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';
import { api } from './api';
import { queryClient } from './queryClient';

export const ME_KEY = ['me'] as const;

/** The key contains the language, since the server translates parts of the response. */
export const meQueryOptions = (lang: AppLang) =>
  queryOptions({
    queryKey: [...ME_KEY, lang],
    queryFn: api.getMe,
    initialData: knownInAnotherLanguage,
    initialDataUpdatedAt: 0,
  });

/**
 * Shows the response in the previous language until the new one arrives, so that no screen is
 * empty, even offline.
 */
const knownInAnotherLanguage = () =>
  queryClient
    .getQueriesData<MeAnswer>({ queryKey: ME_KEY })
    .flatMap(([, me]) => me ?? [])
    .at(0);

const useMeOptions = () => ({ ...meQueryOptions(useLang()), enabled: useSignedIn() });

/** The player's account, or null until it is loaded. */
export function useMe(): MeAnswer | null {
  const options = useMeOptions();
  const { data } = useQuery(options);
  return options.enabled ? (data ?? null) : null;
}

/**
 * For the player's own screen: refetches when it opens, and returns the query's error state too.
 */
export const useMeAnew = () => useQuery({ ...useMeOptions(), staleTime: 0 });
