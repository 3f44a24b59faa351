import type { Feature } from 'geojson';
import { clusterExpansionZoom, type PointClusterIndex } from './pointClusters';
import type { MapCamera } from './useMapCamera';

/** Opens the pressed cluster, or selects the pressed point. */
export const signPress =
  (index: PointClusterIndex, camera: MapCamera, onSelectPoint: (id: string) => void) =>
  ({ geometry, properties }: Feature) => {
    const id: unknown = properties?.id;
    const clusterId: unknown = properties?.cluster_id;
    if (typeof clusterId === 'number' && geometry.type === 'Point') {
      const zoom = clusterExpansionZoom(index, clusterId);
      if (zoom !== null) camera.openCluster(geometry.coordinates, zoom);
    } else if (typeof id === 'string') onSelectPoint(id);
  };
