import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { invalidateQuery } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import type { TaxonId } from '@/contract/album';
import type { Silhouette } from '@/contract/card';
import { soundUiTick } from '@/foundation/sounds';
import { WHERE_TO_LOOK_TARGET_KEY } from '@/goal/whereToLookQuery';
import { openWhereToLook } from '@/goal/whereToLookStore';
import type { SummaryWay } from './nextStep';

/** Navigation from the summary to other screens. Only the first press counts. */
export function useSummaryExits() {
  const router = useRouter();
  const left = useRef(false);
  const leave = (go: () => void) => {
    if (left.current) return;
    left.current = true;
    soundUiTick();
    go();
  };

  const ways = {
    map: () => router.dismissTo('/'),
    album: () => router.dismissTo('/collection'),
    pouch: () => router.replace('/pouch'),
  };
  return {
    follow: (way: SummaryWay) =>
      leave(() => {
        if (way.kind !== 'point') return ways[way.kind]();
        // The new token makes the map show the point again, even if the player has moved the map
        // since.
        const params = { focusPointId: way.pointId, focusToken: String(Date.now()) };
        router.dismissTo({ pathname: '/', params });
      }),
    toGoal: (taxonId: TaxonId, silhouette: Silhouette | null) =>
      leave(() => {
        openWhereToLook(taxonId, silhouette);
        void invalidateQuery(queryClient, WHERE_TO_LOOK_TARGET_KEY);
        ways.map();
      }),
  };
}
