import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { api } from '@/api/api';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { logWalk } from '@/foundation/walkLog';
import { kitItemTextId } from './starterKit';

/**
 * Reports that the player has opened the album, which is one of the first goals. Right after the
 * start, the goals may arrive only while the album is open. If the request fails, the next visit
 * repeats it.
 */
export function useAlbumOpenedKitEvent(): void {
  const isDue = useStarterKitStore(
    ({ kit }) =>
      kit?.status === 'open' &&
      kit.items.some((item) => kitItemTextId(item) === 'openAlbum' && !item.done),
  );
  useFocusEffect(
    useCallback(() => {
      if (!isDue) return;
      api
        .postStarterKitEvent('albumOpened')
        .catch((error) => logWalk('kit', `albumOpened failed ${String(error).slice(0, 80)}`));
    }, [isDue]),
  );
}
