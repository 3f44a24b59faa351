import { useQuery } from '@tanstack/react-query';
import type { MeAnswer } from '@/contract/account';
import { useLocaleStore } from '@/i18n/localeStore';
import { useSession } from '@/session/sessionStore';
import { api } from './api';

export const ME_KEY = ['me'] as const;

/** The player. With the language in its key: the server words some of the answer. */
export function useMe(): MeAnswer | null {
  const lang = useLocaleStore((state) => state.lang);
  const signedIn = useSession((session) => session.accessToken !== null);
  const queryKey = [...ME_KEY, lang];
  const { data } = useQuery({ queryKey, queryFn: api.getMe, enabled: signedIn });
  return signedIn ? (data ?? null) : null;
}
