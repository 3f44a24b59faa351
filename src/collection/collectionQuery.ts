import { useQuery } from '@tanstack/react-query';
import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { api } from '@/api/api';
import { queryClient } from '@/api/queryClient';
import { useLocaleStore } from '@/i18n/localeStore';

const COLLECTION_KEY = ['collection'] as const;

/** Everything the player has collected, read again whenever the screen comes into view. */
export function useCollection() {
  const lang = useLocaleStore((state) => state.lang);
  useFocusEffect(
    useCallback(() => {
      const shown = { queryKey: COLLECTION_KEY, type: 'active' } as const;
      void queryClient.refetchQueries(shown, { cancelRefetch: false });
    }, []),
  );
  return useQuery({
    queryKey: [...COLLECTION_KEY, lang],
    queryFn: () => api.getCollection(),
    staleTime: 0,
  });
}
