import type { Feature, Point } from 'geojson';
import Supercluster from 'supercluster';
import { isValidPosition, type VisibleBounds } from '@/points/geo';
import { geoJsonFeature, geoJsonPoint } from './collections';

const POI_MAP_CLUSTER_RADIUS_PX = 52;
/** Above this zoom, points no longer merge. */
const POI_MAP_CLUSTER_MAX_ZOOM = 15;

const tilePx = 512;
const world: [number, number, number, number] = [-180, -85, 180, 85];

type PointId = { id: string };
/** Determines which points merge at which zoom. Signs, halos and areas share it. */
export type PointClusterIndex = Supercluster<PointId, PointId>;

export type ClusterMark = { cluster_id: number; point_count: number };

export function createPoiMapClusterIndex(
  points: readonly { id: string; lng: number; lat: number }[],
): PointClusterIndex {
  const features = points
    .filter(isValidPosition)
    .map(({ id, lng, lat }) => geoJsonFeature(geoJsonPoint(lng, lat), { id }));
  return new Supercluster<PointId, PointId>({
    radius: POI_MAP_CLUSTER_RADIUS_PX,
    extent: tilePx,
    minZoom: 0,
    maxZoom: POI_MAP_CLUSTER_MAX_ZOOM,
    minPoints: 2,
  }).load(features);
}

/** The whole zoom level for which to get the clusters. All levels without clusters count as one. */
export function clusterZoomStep(zoom: number): number {
  const step = Number.isFinite(zoom) ? Math.floor(zoom) : 0;
  return Math.min(POI_MAP_CLUSTER_MAX_ZOOM + 1, Math.max(0, step));
}

/** The clusters in the box, and the ids of the points that are not part of one. */
export function clustersAtZoom(index: PointClusterIndex, zoom: number, box = world) {
  const clusters: Feature<Point, ClusterMark>[] = [];
  const alone = new Set<string>();
  for (const { properties, geometry } of index.getClusters(box, clusterZoomStep(zoom))) {
    if ('cluster' in properties) {
      const { cluster_id, point_count } = properties;
      clusters.push(geoJsonFeature(geometry, { cluster_id, point_count }));
    } else alone.add(properties.id);
  }
  return { clusters, alone };
}

export function standalonePoiIdsInView(
  index: PointClusterIndex,
  { sw, ne }: VisibleBounds,
  zoom: number,
): Set<string> {
  const [west, south] = sw;
  const [east, north] = ne;
  return clustersAtZoom(index, zoom, [west, south, east, north]).alone;
}

export function standalonePoiIdsAtZoom(index: PointClusterIndex, zoom: number): Set<string> {
  return clustersAtZoom(index, zoom).alone;
}

/** The zoom at which the cluster splits, or null if it no longer exists. */
export function clusterExpansionZoom(index: PointClusterIndex, clusterId: number): number | null {
  try {
    return index.getClusterExpansionZoom(clusterId);
  } catch {
    return null;
  }
}
