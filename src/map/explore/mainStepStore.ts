import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { createDerivedStore } from '@/foundation/derivedStore';
import { type MapCtaState, mapCtaState } from '@/points/mainButton';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useGoalPoints } from '../goal/goalPointsStore';
import { useMapPoints } from './mapPointsStore';
import { useMarkerPoints } from './markerPointsStore';

/** The next step that the map's main button offers. */
export const useMainStep = createDerivedStore(
  [usePlayerPosition, useMapPoints, useMarkerPoints, useRelaxedRangeStore, useGoalPoints],
  () => {
    const { permission, coords, trusted } = usePlayerPosition.getState();
    const { mapLoaded, networkDown, firstScanHere, terrainSearchedAt } = useMapPoints.getState();
    return {
      permission,
      coords,
      fixTrusted: trusted,
      mapLoaded,
      mapNetworkDown: networkDown,
      firstScanHere,
      points: useMarkerPoints.getState(),
      relaxedRangeM: relaxedRangeM(useRelaxedRangeStore.getState()),
      terrainSearchedAt,
      goalPointIds: useGoalPoints.getState().goalPointIds,
    };
  },
  mapCtaState,
);

/**
 * The next step with a distance of 0. It stays the same object while the player only moves, so that a
 * hidden map tab does not re-render.
 */
export const useSteadyMainStep = createDerivedStore(
  [useMainStep],
  () => ({ ...useMainStep.getState(), distanceM: 0 }),
  (step): MapCtaState => step,
);
