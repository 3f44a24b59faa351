import type { FeatureCollection, Point } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { isValidPosition } from '@/points/geo';
import type { MarkerPoint } from '@/points/reach';
import { isAreaSign, mapReadoutProperties, type PointSignProperties } from '../explore/pointSign';
import { type AreaCircle, type AreaSign, areaSignsMinZoom } from './areaSigns';
import { geoJsonFeature, geoJsonPoint } from './collections';
import type { HaloItem } from './halos';
import {
  type ClusterMark,
  clustersAtZoom,
  type PointClusterIndex,
  standalonePoiIdsAtZoom,
} from './pointClusters';
import { isStrongSignalSign, signalSignProperties } from './signals/signalSign';

export type MapSign = { point: MarkerPoint; props: PointSignProperties };

export type SignsView = {
  targetId: string | null;
  goalPointIds?: ReadonlySet<string> | null;
  drawAsField: boolean;
};

export function mapSigns(points: readonly MarkerPoint[], view: SignsView): MapSign[] {
  return points.filter(isValidPosition).map((point) => {
    const props = mapReadoutProperties(point, {
      readState: point.readState,
      selected: point.id === view.targetId,
      goal: view.goalPointIds?.has(point.id) === true,
      drawAsField: view.drawAsField,
    });
    const isSignal = isStrongSignalSign(point, point.readState);
    return { point, props: isSignal ? signalSignProperties(point, props) : props };
  });
}

/** True for signs that may merge into clusters. All others are drawn by sources of their own. */
export const isPlain = ({ props }: MapSign) =>
  props.sel === 0 && props.goal === 0 && props.sig === 0;
export const isTarget = ({ props }: MapSign) => props.sel === 1 && props.sig === 0;
export const isGoal = ({ props }: MapSign) => props.goal === 1 && props.sig === 0;

const signFeature = ({ point, props }: MapSign) =>
  geoJsonFeature(geoJsonPoint(point.lng, point.lat), props);

export function signCollection(
  signs: readonly MapSign[],
): FeatureCollection<Point, PointSignProperties> {
  return { type: 'FeatureCollection', features: signs.map(signFeature) };
}

/**
 * The plain signs and clusters at this zoom, and a second collection with the clusters for their
 * counts.
 */
export function clusteredSignCollections(
  signs: readonly MapSign[],
  index: PointClusterIndex,
  clusterStep: number,
) {
  const { clusters, alone } = clustersAtZoom(index, clusterStep);
  const features = signs.filter(({ props }) => alone.has(props.id)).map(signFeature);
  const plain: FeatureCollection<Point, PointSignProperties | ClusterMark> = {
    type: 'FeatureCollection',
    features: [...clusters, ...features],
  };
  const counts: FeatureCollection<Point, ClusterMark> = {
    type: 'FeatureCollection',
    features: clusters,
  };
  return { plain, counts };
}

/** The signs that are not part of a cluster at this zoom. */
export function unmergedSigns(
  signs: readonly MapSign[],
  index: PointClusterIndex,
  clusterStep: number,
): readonly MapSign[] {
  const alone = standalonePoiIdsAtZoom(index, clusterStep);
  return signs.filter((sign) => !isPlain(sign) || alone.has(sign.props.id));
}

export type SignSummary = HaloItem & LatLng & { goal: boolean };

const summaryOf = ({ point: { lat, lng }, props }: MapSign) => ({
  id: props.id,
  lat,
  lng,
  readState: props.readState,
  locality: props.locality === 1,
  selected: props.sel === 1,
});

/** The signs that have halos: neither areas nor strong signals. */
export function breathingSigns(signs: readonly MapSign[]): SignSummary[] {
  return signs
    .filter(({ props }) => props.area === 0 && props.sig === 0)
    .filter(({ props }) => props.readState === 'NOT_STARTED')
    .map((sign) => ({ ...summaryOf(sign), ink: sign.props.ink, goal: isGoal(sign) }));
}

/** The areas among the unmerged signs. They are drawn as fields. */
export function drawnAreaSigns(unmerged: readonly MapSign[]): AreaSign[] {
  return unmerged
    .filter(({ props }) => props.area === 1)
    .map((sign) => {
      const { radiusM, inkGround } = sign.props;
      return { ...summaryOf(sign), radiusM, inkGround };
    });
}

export function fieldZoomOf(points: readonly MarkerPoint[]): number {
  const areas = points
    .filter(({ placement }) => isAreaSign(placement))
    .map(({ lat, lng, radiusMeters }): AreaCircle => ({ lat, lng, radiusM: radiusMeters }));
  return areaSignsMinZoom(areas);
}
