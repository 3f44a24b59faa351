import { useAlbumCounter } from '@/api/stores/albumStore';
import { space } from '@/tokens/layout';
import { newbieWeek } from '@/tokens/screens';
import { useShownNewbieWeek } from './useShownNewbieWeek';

/** The first week has its chip on the map, below the second row. */
export function useNewbieChipOnMap(): boolean {
  const isWanted = useShownNewbieWeek()?.showOnMap === true;
  const hasAlbum = (useAlbumCounter()?.y ?? 0) > 0;
  return isWanted && hasAlbum;
}

/** What everything else below the second row leaves to that chip. */
export const useNewbieChipRoom = (): number =>
  useNewbieChipOnMap() ? newbieWeek.chip.height + space.sm : 0;
