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

/** A look into the album is one of the first goals. The next visit tells again what was not heard. */
export const useAlbumOpenedKitEvent = (): void =>
  useFocusEffect(useCallback(reportAlbumOpened, []));
