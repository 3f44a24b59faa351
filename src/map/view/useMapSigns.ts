import { useMemo } from 'react';
import type { MarkerPoint } from '@/points/reach';
import {
  breathingSigns,
  drawnAreaSigns,
  isPlain,
  mapSigns,
  type SignsView,
  unmergedSigns,
} from './mapSigns';
import { createPoiMapClusterIndex } from './pointClusters';

type Input = SignsView & { points: readonly MarkerPoint[]; clusterStep: number };

export function useMapSigns(input: Input) {
  const { points, targetId, goalPointIds, drawAsField, clusterStep } = input;
  const signs = useMemo(
    () => mapSigns(points, { targetId, goalPointIds, drawAsField }),
    [points, targetId, goalPointIds, drawAsField],
  );
  const index = useMemo(
    () => createPoiMapClusterIndex(signs.filter(isPlain).map(({ point }) => point)),
    [signs],
  );
  const unmerged = useMemo(
    () => unmergedSigns(signs, index, clusterStep),
    [signs, index, clusterStep],
  );
  const areas = useMemo(() => drawnAreaSigns(unmerged), [unmerged]);
  const breathing = useMemo(() => breathingSigns(signs), [signs]);
  return { signs, index, unmerged, areas, breathing };
}
