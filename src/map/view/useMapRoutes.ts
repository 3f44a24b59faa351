import type { LatLng } from '@/contract/calls';
import { liveDistanceM, type MarkerPoint, reachOf } from '@/points/reach';
import { type FootRouteEnds, useFootRoute } from './useFootRoute';

type Input = {
  isReady: boolean;
  player: LatLng;
  /** The position is precise enough for a route. */
  isFixTrusted: boolean;
  target: MarkerPoint | null;
  adminScanRangeM: number | null;
  /** The selected point whose route the player asked to see. */
  shown: { id: string; place: LatLng } | null;
};

export function useMapRoutes(input: Input) {
  const { isReady, player, isFixTrusted, target, adminScanRangeM, shown } = input;
  const distanceM = target ? liveDistanceM(player, target) : Number.NaN;
  const isOnTarget = target !== null && distanceM <= reachOf(target, adminScanRangeM);
  const isFar = target !== null && distanceM > reachOf(target, adminScanRangeM);
  const leads = isReady && isFixTrusted && isFar && shown?.id !== target.id;
  const ends = (to: LatLng): FootRouteEnds => ({ from: player, to });

  const selectionPath = useFootRoute(shown && ends(shown.place));
  const targetPath = useFootRoute(leads ? ends(target) : null);
  return { distanceM, isOnTarget, selectionPath, targetPath };
}
