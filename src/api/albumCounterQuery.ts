import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';
import { collectionQuery } from './collectionQuery';
import { meQueryOptions } from './meQuery';
import { queryClient } from './queryClient';
import { onServerReturn } from './serverReturn';
import { type AlbumCounter, useAlbumCounter } from './stores/albumStore';

/**
 * The album volume in progress. If `/v1/me` does not contain it, fetches the collection, which
 * updates the counter store.
 */
export function useAlbumTabCounter(): AlbumCounter | null {
  const lang = useLang();
  const signedIn = useSignedIn();
  const { data, isError } = useQuery({
    ...meQueryOptions(lang),
    enabled: signedIn,
    staleTime: Number.POSITIVE_INFINITY,
    refetchOnReconnect: false,
  });
  const hasMe = data !== undefined;
  const untold = signedIn && (data ? data.album === undefined : isError);
  useEffect(() => {
    if (!untold) return;
    const staleTime = Number.POSITIVE_INFINITY;
    const read = () => void queryClient.prefetchQuery({ ...collectionQuery(lang), staleTime });
    read();
    // After an outage, `/v1/me` is refetched first. It usually contains the counter.
    return hasMe ? onServerReturn(read) : undefined;
  }, [untold, hasMe, lang]);
  return useAlbumCounter();
}
