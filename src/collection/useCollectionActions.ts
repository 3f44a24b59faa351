import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import type { AlbumSlot } from '@/contract/album';
import { soundUiTick } from '@/foundation/sounds';
import { openWhereToLook } from '@/goal/whereToLookStore';

/** Where the album tab leads. The actions stay the same between drawings. */
export function useCollectionActions() {
  const router = useRouter();
  return useMemo(
    () => ({
      openCard: (id: string) => {
        soundUiTick();
        router.navigate({ pathname: '/card/[id]', params: { id } });
      },
      openAssemblies: () => router.navigate('/assemblies'),
      /** The map looks for points around the player. */
      searchGround: () => {
        soundUiTick();
        const terrainScanToken = String(Date.now());
        router.navigate({ pathname: '/', params: { terrainScanToken } });
      },
      /** The map shows where the creature may turn up. */
      whereToLook: ({ taxonId, silhouette }: AlbumSlot) => {
        soundUiTick();
        openWhereToLook(taxonId, silhouette);
        router.navigate('/');
      },
    }),
    [router],
  );
}
