import { createDerivedStore } from '@/foundation/derivedStore';
import type { MarkerPoint } from '@/points/reach';
import { useMapPoints } from './mapPointsStore';
import { readoutState } from './pointSign';
import { useSiteReadings } from './siteReadingsStore';

/** The server's points, updated with the results of later scans. */
export const useMarkerPoints = createDerivedStore(
  [useMapPoints, useSiteReadings],
  () => ({
    points: useMapPoints.getState().points,
    readings: useSiteReadings.getState().byPointId,
  }),
  ({ points, readings }): readonly MarkerPoint[] =>
    points.map((point) => {
      const readState = readoutState(point, readings.get(point.id));
      // A point that was read completely has no signal: the next response will omit it too.
      const signal = readState === 'COMPLETED' ? null : point.signal;
      return { ...point, signal, readState };
    }),
);

export const markerPoint = (id: unknown): MarkerPoint | null =>
  useMarkerPoints.getState().find((point) => point.id === id) ?? null;
