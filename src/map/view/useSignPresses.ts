import type { Feature } from 'geojson';
import { useEffect, useRef } from 'react';
import { clusterExpansionZoom, type PointClusterIndex } from './pointClusters';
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
  const field = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(field.current), []);

  const select = ({ properties }: Feature) => {
    const id: unknown = properties?.id;
    if (typeof id === 'string') onSelectPoint(id);
  };
  return {
    pressSign: (feature: Feature) => {
      clearTimeout(field.current);
      const { geometry, properties } = feature;
      const clusterId: unknown = properties?.cluster_id;
      if (typeof clusterId !== 'number' || geometry.type !== 'Point') return select(feature);
      const zoom = clusterExpansionZoom(index, clusterId);
      if (zoom !== null) camera.openCluster(geometry.coordinates, zoom);
    },
    pressField: (feature: Feature) => {
      clearTimeout(field.current);
      field.current = setTimeout(() => select(feature), 0);
    },
  };
}
