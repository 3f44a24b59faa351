import { queryOptions, useQuery } from '@tanstack/react-query';
import type { AppLang } from '@/i18n/language';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { api } from './api';
import type { MeAnswer } from './records/account';

export const ME_KEY = ['me'] as const;

/** With the language in its key: the server words some of the answer. */
export const meQueryOptions = (lang: AppLang) =>
  queryOptions({ queryKey: [...ME_KEY, lang], queryFn: api.getMe });

const neverAgain = {
  refetchOnMount: false,
  refetchOnWindowFocus: false,
  refetchOnReconnect: false,
};

function useMeQuery(freshness?: typeof neverAgain): MeAnswer | null {
  const lang = useLocaleStore((state) => state.lang);
  const signedIn = useSession((session) => session.accessToken !== null);
  const { data } = useQuery({ ...meQueryOptions(lang), enabled: signedIn, ...freshness });
  return signedIn ? (data ?? null) : null;
}

/** The player, kept fresh. */
export const useMe = () => useMeQuery();

/** The player as other screens know them: asked for only when nobody has asked yet. */
export const usePassiveMe = () => useMeQuery(neverAgain);
