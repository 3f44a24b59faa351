import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { api } from '@/api/api';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { logWalk } from '@/foundation/walkLog';
import { kitItemTextId } from './starterKit';

function reportAlbumOpened(): void {
  const { kit } = useStarterKitStore.getState();
  const goal = kit?.items.find((item) => kitItemTextId(item) === 'openAlbum');
  if (kit?.status !== 'open' || !goal || goal.done) return;
  api
    .postStarterKitEvent('albumOpened')
    .catch((error) => logWalk('kit', `albumOpened failed ${String(error).slice(0, 80)}`));
}

/**
 * Reports that the player has opened the album, which is one of the first goals. If the request
 * fails, the next visit repeats it.
 */
export const useAlbumOpenedKitEvent = (): void =>
  useFocusEffect(useCallback(reportAlbumOpened, []));
