import { createDerivedStore } from '@/foundation/derivedStore';
import type { MarkerPoint } from '@/points/reach';
import { useMapPoints } from './mapPointsStore';
import { readoutState } from './pointSign';
import { useSiteReadings } from './siteReadingsStore';

/** The points as the player has read them: what the server says, and what scans have told since. */
export const useMarkerPoints = createDerivedStore(
  [useMapPoints, useSiteReadings],
  () => ({
    points: useMapPoints.getState().points,
    readings: useSiteReadings.getState().byPointId,
  }),
  ({ points, readings }): readonly MarkerPoint[] =>
    points.map((point) => {
      const readState = readoutState(point, readings.get(point.id));
      // The next answer no longer has the signal of a point that was just read to its end.
      const signal = readState === 'COMPLETED' ? null : point.signal;
      return { ...point, signal, readState };
    }),
);

export const markerPoint = (id: unknown): MarkerPoint | null =>
  useMarkerPoints.getState().find((point) => point.id === id) ?? null;
