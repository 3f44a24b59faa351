import { useAlbumCounter } from '@/api/stores/albumStore';
import { useShownNewbieWeek } from './useShownNewbieWeek';

/** The first week has its chip on the map. Whatever stands below the second row makes room for it. */
export function useNewbieChipOnMap(): boolean {
  const isWanted = useShownNewbieWeek()?.showOnMap === true;
  const hasAlbum = (useAlbumCounter()?.y ?? 0) > 0;
  return isWanted && hasAlbum;
}
