import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { useLocaleStore } from '@/i18n/localeStore';

/** With the language behind it: the server names the looks in it. */
const LOOKS_QUERY_KEY = ['looks'] as const;

export function useLooks() {
  const lang = useLocaleStore((state) => state.lang);
  return useQuery({ queryKey: [...LOOKS_QUERY_KEY, lang], queryFn: api.getLooks, staleTime: 0 });
}
