import { useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { ApiError } from '@/api/apiErrors';
import { useLocaleStore } from '@/i18n/localeStore';

/** One card with everything that its own screen tells. */
export function useCard(cardId: string) {
  const lang = useLocaleStore((state) => state.lang);
  return useQuery({
    queryKey: ['card', cardId, lang],
    queryFn: () => api.getCard(cardId),
    enabled: cardId !== '',
    // A card seen before opens whole, also without network.
    gcTime: Number.POSITIVE_INFINITY,
  });
}

/** The player has no such card: asking again does not help. */
export const isNoCard = (error: unknown): boolean =>
  error instanceof ApiError && error.status === 404;
