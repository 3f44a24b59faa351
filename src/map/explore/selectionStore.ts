import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { createDerivedStore } from '@/foundation/derivedStore';
import type { MarkerPoint } from '@/points/reach';
import { useMarkerPoints } from './markerPointsStore';

type MapSelection = {
  selectedId: string | null;
  routeLineOn: boolean;
  /** The point whose sheet is closed to show the route to it. */
  routePointId: string | null;
  /** The point whose sheet is hidden during a scan. */
  hiddenSheetId: string | null;
  /** The point whose sheet is open, and the height that the sheet covers. */
  sheet: { id: string; height: number } | null;
};

const nothing: MapSelection = {
  selectedId: null,
  routeLineOn: false,
  routePointId: null,
  hiddenSheetId: null,
  sheet: null,
};

/** The selected point, shown with its sheet or with the route to it. */
export const useMapSelection = createPlayerStore(nothing);

export function setSelectedId(selectedId: string | null): void {
  const way = selectedId === null ? { routeLineOn: false, routePointId: null } : {};
  useMapSelection.setState({ selectedId, ...way });
}

export const hideSheetOf = (hiddenSheetId: string | null): void =>
  useMapSelection.setState({ hiddenSheetId });

export function toggleRouteLine(): void {
  useMapSelection.setState(({ selectedId, routeLineOn }) => ({
    routePointId: routeLineOn ? null : selectedId,
    routeLineOn: !routeLineOn,
  }));
}

/** The selected point, or null if it is no longer among the loaded points. */
export const useSelectedPoint = createDerivedStore(
  [useMapSelection, useMarkerPoints],
  () => ({ id: useMapSelection.getState().selectedId, points: useMarkerPoints.getState() }),
  ({ id, points }): MarkerPoint | null => points.find((point) => point.id === id) ?? null,
);

export const useSheetPoint = createDerivedStore(
  [useMapSelection, useSelectedPoint],
  () => ({ selected: useSelectedPoint.getState(), ...useMapSelection.getState() }),
  ({ selected, selectedId, routePointId, hiddenSheetId }): MarkerPoint | null =>
    selectedId === routePointId || selectedId === hiddenSheetId ? null : selected,
);
