import type { Feature, Polygon } from 'geojson';
import {
  type LatLng,
  lngLatCircleRing,
  MAP_ZOOM_MAX,
  zoomWhereCircleRadiusReaches,
} from '@/points/geo';
import type { MapCtaState } from '@/points/mainButton';
import type { MarkerPoint } from '@/points/reach';
import { groundInk, isAreaSign, readoutEra, scrimOuterEdge } from '../explore/pointSign';
import type { SweepRecord } from '../explore/scanRunStore';
import type { PointScanSweep } from './pointSweep';

/** Degrees of the first region around the player. */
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

/** From where the selected point can be scanned; an area shows that by itself. */
export function scanZoneOf(selected: MarkerPoint | null): ScanZoneFeature | null {
  if (!selected || isAreaSign(selected.placement)) return null;
  const { lat, lng, radiusMeters, paleo, readState } = selected;
  return {
    type: 'Feature',
    properties: { ink: groundInk(readState, readoutEra(paleo).ink) },
    geometry: { type: 'Polygon', coordinates: [lngLatCircleRing(lat, lng, radiusMeters)] },
  };
}

/** The zone shows as soon as it is wider than the point's own sign. */
export function scanZoneMinZoomOf(selected: MarkerPoint | null): number {
  if (!selected) return MAP_ZOOM_MAX;
  const edge = scrimOuterEdge(selected.paleo?.hasConfirmedNearby === true, true);
  return zoomWhereCircleRadiusReaches(selected.radiusMeters, selected.lat, edge);
}

/** A sweep is to be seen beyond the signs under which it starts. */
const leastSweepM = 100;

export function pointScanSweepOf(sweep: SweepRecord | null): PointScanSweep | null {
  if (!sweep) return null;
  const { point, ...times } = sweep;
  const radiusM = Math.max(point.radiusMeters, leastSweepM);
  return { ...times, targetLat: point.lat, targetLng: point.lng, radiusM };
}

/** The selected point, else the one that the main button speaks of. */
export function targetIdOf(selectedId: string | null, cta: MapCtaState): string | null {
  if (selectedId !== null) return selectedId;
  if ('targetId' in cta) return cta.targetId;
  return 'pointId' in cta ? cta.pointId : null;
}
