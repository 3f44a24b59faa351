import { replaceEqualDeep } from '@tanstack/react-query';
import type { CollectionAnswer } from '@/contract/album';
import type { AppLang } from '@/i18n/language';
import { collectionApi } from './collectionApi';
import { queryClient } from './queryClient';

export const COLLECTION_KEY = ['collection'] as const;
const usualLimit = 200;

/** The size of the largest track that the response does not contain completely. */
const cardsLeftOut = ({ tracks }: CollectionAnswer): number =>
  Math.max(0, ...tracks.filter(({ hasMore }) => hasMore).map(({ cards }) => cards));

const merged = new WeakMap<object, unknown>();

/** Like the default, but compares the cards only once if a response is the same as before. */
function structuralSharing(held: unknown, answer: unknown): unknown {
  const key = Object(answer);
  if (held !== undefined && held === merged.get(key)) return held;
  const data = replaceEqualDeep(held, answer);
  merged.set(key, data);
  return data;
}

/** Fetches everything that the player has collected. Use it for all reads of the collection. */
export function collectionQuery(lang: AppLang) {
  const queryKey = [...COLLECTION_KEY, lang];
  const held = () => queryClient.getQueryData<CollectionAnswer>(queryKey);

  const read = async (limit: number): Promise<CollectionAnswer> => {
    const answer = await collectionApi.getCollection(limit);
    const wanted = cardsLeftOut(answer);
    if (wanted <= limit) return answer;
    // Shows the first cards while the others are loading.
    if (!held()) queryClient.setQueryData(queryKey, answer);
    return read(wanted);
  };
  return {
    queryKey,
    structuralSharing,
    queryFn: () => {
      const most = Math.max(0, ...(held()?.tracks.map(({ items }) => items.length) ?? []));
      return read(Math.max(usualLimit, most));
    },
  };
}
