import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { collectionQuery } from '@/api/collectionQuery';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import type { CollectionAnswer } from '@/contract/album';
import { useLang } from '@/i18n/localeStore';
import { albumScreenCellSide } from './albumSlots';

const openCells = ({ albums }: CollectionAnswer) => {
  const album = albums?.current;
  return album?.volumes.find(({ volume }) => volume === album.currentVolume)?.cells ?? null;
};

/** Prefetches the images of the volume being filled, before the player opens the album. */
export function useAlbumPicturesAhead(): void {
  const lang = useLang();
  const side = albumScreenCellSide(useWindowDimensions().width);
  // Reads the cached collection only. Other components fetch it.
  const { data } = useQuery({ ...collectionQuery(lang), enabled: false, select: openCells });
  useEffect(() => {
    fetchPicturesAhead(
      (data ?? []).map(({ silhouette }) => resolveAssetUrl(silhouetteImageUrl(silhouette, side))),
    );
  }, [data, side]);
}
