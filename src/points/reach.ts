import type { LatLng } from '@/contract/calls';
import type { MapPoint, PointRefresh, ReadState } from '@/contract/mapPoints';
import { distanceMetersApprox } from './geo';

export type MarkerPoint = MapPoint & { readState: ReadState };
export type LivePlace = { inRange: boolean; distanceM: number };
export type RevivalReason = NonNullable<PointRefresh['revivalReason']>;

/** How close the player must be, in metres. An administrator's range can only increase it. */
export function reachOf(point: MapPoint, relaxedRangeM: number | null): number {
  const own = point.radiusMeters;
  return relaxedRangeM === null ? own : Math.max(own, relaxedRangeM);
}

export function liveDistanceM(coords: LatLng, point: LatLng): number {
  return distanceMetersApprox(coords.lat, coords.lng, point.lat, point.lng);
}

export function livePlaceOf(
  coords: LatLng,
  point: MapPoint,
  relaxedRangeM: number | null,
): LivePlace {
  const distanceM = liveDistanceM(coords, point);
  return { inRange: distanceM <= reachOf(point, relaxedRangeM), distanceM };
}

export function pointRevived(point: MapPoint): boolean {
  return point.refresh?.available === true;
}

export function pointHasFind({ paleo, preview }: MapPoint): boolean {
  if (typeof paleo?.hasSomeoneToFind === 'boolean') return paleo.hasSomeoneToFind;
  if (preview) return preview.next !== null || preview.poolTotal > 0;
  return paleo ? paleo.hasGeology : true;
}

/** True if the site has revived, or is not completed and still contains something to find. */
export function pointIsTarget(point: MarkerPoint): boolean {
  return pointRevived(point) || (point.readState !== 'COMPLETED' && pointHasFind(point));
}

const reasonOfCause = { WASHOUT: 'rain', FROST_HEAVE: 'frost', COVERAGE: 'walk' } as const;

/** Why a completed site can be read again. */
export function revivalReasonOf(refresh: PointRefresh | null | undefined): RevivalReason | null {
  if (!refresh?.available) return null;
  const { revivalReason, cause } = refresh;
  return revivalReason ?? (cause && reasonOfCause[cause.code]);
}
