import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { isApiStatus } from '@/api/apiErrors';
import { useLang } from '@/i18n/localeStore';

export function useCard(cardId: string) {
  const lang = useLang();
  return useQuery({
    queryKey: ['card', cardId, lang],
    queryFn: () => api.getCard(cardId),
    enabled: cardId !== '',
    // Never dropped from the cache, so that a card seen before also opens offline.
    gcTime: Number.POSITIVE_INFINITY,
  });
}

/** True if the player does not have this card. Retrying does not help. */
export const isNoCard = (error: unknown): boolean => isApiStatus(error, 404);
