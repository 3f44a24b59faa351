import type { Feature } from 'geojson';
import { useCallback, useEffect, useRef } from 'react';
import { clusterExpansionZoom, type PointClusterIndex } from './pointClusters';
import { pressedId } from './pressedId';
import type { MapCamera } from './useMapCamera';

/**
 * Handles presses on map signs. A press on an area waits for the next tick, so that a sign inside
 * the area wins.
 */
export function useSignPresses(
  index: PointClusterIndex,
  camera: MapCamera,
  onSelectPoint: (id: string) => void,
) {
  const latest = useRef({ index, camera, onSelectPoint });
  latest.current = { index, camera, onSelectPoint };
  const field = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(field.current), []);

  const pressSign = useCallback((feature: Feature) => {
    clearTimeout(field.current);
    const clusterId: unknown = feature.properties?.cluster_id;
    if (typeof clusterId !== 'number') {
      const id = pressedId(feature);
      if (id) latest.current.onSelectPoint(id);
      return;
    }
    const { index, camera } = latest.current;
    const zoom = clusterExpansionZoom(index, clusterId);
    const { geometry } = feature;
    if (zoom !== null && geometry.type === 'Point') camera.openCluster(geometry.coordinates, zoom);
  }, []);

  const pressField = useCallback((id: string) => {
    clearTimeout(field.current);
    field.current = setTimeout(() => latest.current.onSelectPoint(id), 0);
  }, []);

  return { pressSign, pressField };
}
