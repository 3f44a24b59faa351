import type { CollectionAnswer } from '@/contract/album';
import type { AppLang } from '@/i18n/language';
import { collectionApi } from './collectionApi';
import { queryClient } from './queryClient';

export const COLLECTION_KEY = ['collection'] as const;
const usualLimit = 200;

/** The most cards that a track has and the answer lacks. */
const cardsLeftOut = ({ tracks }: CollectionAnswer): number =>
  Math.max(0, ...tracks.filter(({ hasMore }) => hasMore).map(({ cards }) => cards));

/** Everything the player has collected. All who read it do so through this. */
export function collectionQuery(lang: AppLang) {
  const queryKey = [...COLLECTION_KEY, lang];
  const held = () => queryClient.getQueryData<CollectionAnswer>(queryKey);

  const read = async (limit: number): Promise<CollectionAnswer> => {
    const answer = await collectionApi.getCollection(limit);
    const wanted = cardsLeftOut(answer);
    if (wanted <= limit) return answer;
    // The first cards are shown while the others are on their way.
    if (!held()) queryClient.setQueryData(queryKey, answer);
    return read(wanted);
  };
  return {
    queryKey,
    queryFn: () => {
      const most = Math.max(0, ...(held()?.tracks.map(({ items }) => items.length) ?? []));
      return read(Math.max(usualLimit, most));
    },
  };
}
