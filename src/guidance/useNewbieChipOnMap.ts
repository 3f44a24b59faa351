import { useAlbumCounter } from '@/api/stores/albumStore';
import { space } from '@/tokens/layout';
import { newbieWeek } from '@/tokens/screens';
import { useShownNewbieWeek } from './useShownNewbieWeek';

/** Whether the map shows the chip of the newbie week, below the second row. */
export function useNewbieChipOnMap(): boolean {
  const isWanted = useShownNewbieWeek()?.showOnMap === true;
  const hasAlbum = (useAlbumCounter()?.y ?? 0) > 0;
  return isWanted && hasAlbum;
}

/** Space that other elements below the second row leave for the chip. */
export const useNewbieChipRoom = (): number =>
  useNewbieChipOnMap() ? newbieWeek.chip.height + space.sm : 0;
