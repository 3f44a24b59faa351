import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { api } from '@/api/api';
import { isApiStatus } from '@/api/apiErrors';
import { dueReadMs } from '@/api/dueReadMs';
import { serverNowMs } from '@/api/serverClock';
import type { Card } from '@/contract/card';
import { useLang } from '@/i18n/localeStore';
import { cardAsSeen } from '@/study/unseenStones';
import { useUnseenStudies } from '@/study/unseenStore';

/** The card, without a new star that the player has not seen yet. */
export function useCard(cardId: string) {
  const lang = useLang();
  const unseen = useUnseenStudies(({ kept }) => kept);
  const select = useCallback((card: Card) => cardAsSeen(card, unseen), [unseen]);
  return useQuery({
    queryKey: ['card', cardId, lang],
    queryFn: () => api.getCard(cardId),
    select,
    enabled: cardId !== '',
    // Never dropped from the cache, so that a card seen before also opens offline.
    gcTime: Number.POSITIVE_INFINITY,
    // Refetches when the details are due, so that the screen does not keep announcing them.
    refetchInterval: ({ state: { data } }) =>
      data?.detail === 'IN_PROGRESS' && dueReadMs(data.detailReadyAt, serverNowMs()),
  });
}

/** True if the player does not have this card. Retrying does not help. */
export const isNoCard = (error: unknown): boolean => isApiStatus(error, 404);
