import { createPlayerStore } from '@/api/stores/createPlayerStore';
import { createDerivedStore } from '@/foundation/derivedStore';
import type { MarkerPoint } from '@/points/reach';
import { useMarkerPoints } from './markerPointsStore';

type MapSelection = {
  selectedId: string | null;
  routeLineOn: boolean;
  /** The point whose sheet has made room for its way. */
  routePointId: string | null;
  /** The point whose sheet is away while it is scanned. */
  hiddenSheetId: string | null;
  /** How much of the screen the sheet of which point covers. */
  sheet: { id: string; height: number } | null;
};

const nothing: MapSelection = {
  selectedId: null,
  routeLineOn: false,
  routePointId: null,
  hiddenSheetId: null,
  sheet: null,
};

/** The selected point with its sheet, or in the sheet's place the way to it. */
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

/** The selected point, while it is among the points. */
export const useSelectedPoint = createDerivedStore(
  [useMapSelection, useMarkerPoints],
  () => ({ id: useMapSelection.getState().selectedId, points: useMarkerPoints.getState() }),
  ({ id, points }): MarkerPoint | null => points.find((point) => point.id === id) ?? null,
);

/** The point whose sheet is open. */
export const useSheetPoint = createDerivedStore(
  [useMapSelection, useSelectedPoint],
  () => ({ selected: useSelectedPoint.getState(), ...useMapSelection.getState() }),
  ({ selected, selectedId, routePointId, hiddenSheetId }): MarkerPoint | null =>
    selectedId === routePointId || selectedId === hiddenSheetId ? null : selected,
);
