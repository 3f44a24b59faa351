import { useQuery } from '@tanstack/react-query';
import { useFocusEffect, useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { COLLECTION_KEY, collectionQuery } from '@/api/collectionQuery';
import { queryClient } from '@/api/queryClient';
import type { CollectionAnswer } from '@/contract/album';
import { useLang } from '@/i18n/localeStore';
import { albumScreenModel } from './album/albumModel';

/** The player's collection. Refetched together with the assemblies whenever the tab gets focus. */
export function useCollection() {
  const lang = useLang();
  useFocusEffect(
    useCallback(() => {
      for (const queryKey of [COLLECTION_KEY, ['assemblies']]) {
        void queryClient.refetchQueries({ queryKey, type: 'active' }, { cancelRefetch: false });
      }
    }, []),
  );
  // This is the largest response of the API, so an unfocused tab does not refetch it when the app
  // returns to the foreground. `useIsFocused` would render the whole screen at each change of tab.
  const navigation = useNavigation();
  const inView = () => navigation.isFocused();
  return useQuery({
    ...collectionQuery(lang),
    staleTime: 0,
    refetchOnWindowFocus: inView,
    refetchOnReconnect: inView,
  });
}

const modelOf = ({ albums }: CollectionAnswer) => albumScreenModel(albums);

export function useAlbumScreen() {
  const lang = useLang();
  return useQuery({ ...collectionQuery(lang), staleTime: 0, select: modelOf });
}
