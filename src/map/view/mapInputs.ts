import type { Feature, Polygon } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { lngLatCircleRing, MAP_ZOOM_MAX, zoomWhereCircleRadiusReaches } from '@/points/geo';
import type { MapCtaState } from '@/points/mainButton';
import type { MarkerPoint } from '@/points/reach';
import { groundInk, isAreaSign, readoutEra, scrimOuterEdge } from '../explore/pointSign';
import type { SweepRecord } from '../explore/scanRunStore';
import type { PointScanSweep } from './pointSweep';

/** Size of the first region around the player, in degrees. */
const MAP_REGION_DELTA = 0.01;

export function regionAround({ lat, lng }: LatLng) {
  return {
    latitude: lat,
    longitude: lng,
    latitudeDelta: MAP_REGION_DELTA,
    longitudeDelta: MAP_REGION_DELTA,
  };
}

export type ScanZoneFeature = Feature<Polygon, { ink: string }>;

/** The zone from which the selected point can be scanned. Areas have none: their field shows it. */
export function scanZoneOf(selected: MarkerPoint | null): ScanZoneFeature | null {
  if (!selected || isAreaSign(selected.placement)) return null;
  const { lat, lng, radiusMeters, paleo, readState } = selected;
  return {
    type: 'Feature',
    properties: { ink: groundInk(readState, readoutEra(paleo).ink) },
    geometry: { type: 'Polygon', coordinates: [lngLatCircleRing(lat, lng, radiusMeters)] },
  };
}

/** The zoom from which the zone is wider than the point's own sign. */
export function scanZoneMinZoomOf(selected: MarkerPoint | null): number {
  if (!selected) return MAP_ZOOM_MAX;
  const edge = scrimOuterEdge(selected.paleo?.hasConfirmedNearby === true, true);
  return zoomWhereCircleRadiusReaches(selected.radiusMeters, selected.lat, edge);
}

/** Keeps a sweep visible beyond the signs that cover its centre. */
const leastSweepM = 100;

export function pointScanSweepOf(sweep: SweepRecord | null): PointScanSweep | null {
  if (!sweep) return null;
  const { point, ...times } = sweep;
  const radiusM = Math.max(point.radiusMeters, leastSweepM);
  return { ...times, targetLat: point.lat, targetLng: point.lng, radiusM };
}

export function targetIdOf(selectedId: string | null, cta: MapCtaState): string | null {
  if (selectedId !== null) return selectedId;
  if ('targetId' in cta) return cta.targetId;
  return 'pointId' in cta ? cta.pointId : null;
}
