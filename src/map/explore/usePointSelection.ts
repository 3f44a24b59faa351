import { useCallback, useEffect, useState } from 'react';
import { soundUiTick } from '@/foundation/sounds';
import type { MapExplorationState } from './useMapExploration';
import type { ScanRoad } from './useScanRoad';

type Explore = Pick<MapExplorationState, 'selected' | 'selectedId' | 'setSelectedId'>;
type Road = Pick<ScanRoad, 'hiddenSheetId' | 'showSheetAgain'>;

/** The selected point with its sheet, or in the sheet's place the way to it. */
export function usePointSelection(explore: Explore, { hiddenSheetId, showSheetAgain }: Road) {
  const { selected, selectedId, setSelectedId } = explore;
  const [routeLineOn, setRouteLineOn] = useState(false);
  /** The point whose sheet has made room for its way. */
  const [routePointId, setRoutePointId] = useState<string | null>(null);

  useEffect(() => {
    if (selectedId !== null) return;
    setRouteLineOn(false);
    setRoutePointId(null);
  }, [selectedId]);

  const selectPoint = useCallback(
    (id: string | null) => {
      setRoutePointId(null);
      showSheetAgain();
      if (id !== null) soundUiTick();
      setSelectedId(id);
    },
    [setSelectedId, showSheetAgain],
  );

  const sheetAway = selectedId === routePointId || selectedId === hiddenSheetId;
  return {
    selectPoint,
    routeLineOn,
    toggleRouteLine: () => {
      setRoutePointId(routeLineOn ? null : selectedId);
      setRouteLineOn(!routeLineOn);
    },
    /** The point whose sheet is open. */
    sheetPoint: sheetAway ? null : selected,
  };
}
