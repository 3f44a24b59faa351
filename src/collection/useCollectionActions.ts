import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import type { AlbumSlot } from '@/contract/album';
import { openTab } from '@/foundation/openTab';
import { soundUiTick } from '@/foundation/sounds';
import { openWhereToLook } from '@/goal/whereToLookStore';

/** Navigation from the album tab. The callbacks have a stable identity. */
export function useCollectionActions() {
  const router = useRouter();
  return useMemo(
    () => ({
      openCard: (id: string) => {
        soundUiTick();
        router.navigate({ pathname: '/card/[id]', params: { id } });
      },
      openAssemblies: () => router.navigate('/assemblies'),
      /** Opens the map and searches for points around the player. */
      searchGround: () => {
        soundUiTick();
        const terrainScanToken = String(Date.now());
        openTab({ pathname: '/', params: { terrainScanToken } });
      },
      /** Opens the map and shows where the creature can be found. */
      whereToLook: ({ taxonId, silhouette }: AlbumSlot) => {
        soundUiTick();
        openWhereToLook(taxonId, silhouette);
        openTab('/');
      },
    }),
    [router],
  );
}
