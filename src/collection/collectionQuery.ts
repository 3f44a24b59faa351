import { useQuery } from '@tanstack/react-query';
import { useFocusEffect, useIsFocused } from 'expo-router';
import { useCallback } from 'react';
import { COLLECTION_KEY, collectionQuery } from '@/api/collectionQuery';
import { queryClient } from '@/api/queryClient';
import type { CollectionAnswer } from '@/contract/album';
import { useLocaleStore } from '@/i18n/localeStore';
import { albumScreenModel } from './album/albumModel';

/** Everything the player has collected, read again with what is under way whenever the tab comes into view. */
export function useCollection() {
  const lang = useLocaleStore((state) => state.lang);
  useFocusEffect(
    useCallback(() => {
      for (const queryKey of [COLLECTION_KEY, ['assemblies']]) {
        void queryClient.refetchQueries({ queryKey, type: 'active' }, { cancelRefetch: false });
      }
    }, []),
  );
  // The largest answer of all: a tab that nobody sees does not ask for it at each return to the app.
  const inView = useIsFocused();
  return useQuery({
    ...collectionQuery(lang),
    staleTime: 0,
    refetchOnWindowFocus: inView,
    refetchOnReconnect: inView,
  });
}

const modelOf = ({ albums }: CollectionAnswer) => albumScreenModel(albums);

/** Its albums alone. */
export function useAlbumScreen() {
  const lang = useLocaleStore((state) => state.lang);
  return useQuery({ ...collectionQuery(lang), staleTime: 0, select: modelOf });
}
