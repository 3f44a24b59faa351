import type { Position } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { lngBeside } from '@/platform/location/metresBetween';
import { distanceMetersApprox, radians, screenSpanMeters, type VisibleBounds } from '@/points/geo';

type LngLat = [lng: number, lat: number];
type Bounds = readonly [west: number, south: number, east: number, north: number];
export type Region = { latitudeDelta: number; longitudeDelta: number };

const worldPx = 512;

const mercatorX = (lng: number) => (lng + 180) / 360;
const mercatorY = (lat: number) => {
  const phi = radians(lat);
  return (1 - Math.log(Math.tan(phi) + 1 / Math.cos(phi)) / Math.PI) / 2;
};

/** The position in pixels on the Mercator map at this zoom. */
export const mercatorPx = (lng: number, lat: number, zoom: number) => ({
  x: mercatorX(lng) * worldPx * 2 ** zoom,
  y: mercatorY(lat) * worldPx * 2 ** zoom,
});

/** The zoom at which both places just fit into the given size; infinite if they are equal. */
export function zoomToFit(a: LatLng, b: LatLng, width: number, height: number): number {
  const across = Math.abs(mercatorX(b.lng) - mercatorX(a.lng)) * worldPx;
  const down = Math.abs(mercatorY(b.lat) - mercatorY(a.lat)) * worldPx;
  const scale = (size: number, px: number) => (px > 0 ? size / px : Number.POSITIVE_INFINITY);
  return Math.log2(Math.min(scale(width, across), scale(height, down)));
}

/**
 * The position on the path at this distance from its start in screen pixels, but at most half way.
 */
export function pathChipLngLat(
  path: readonly Position[],
  zoom: number,
  offsetPx: number,
): LngLat | null {
  const ends = path.slice(1).map((to, i) => ({ from: path[i] as LngLat, to: to as LngLat }));
  const [first] = ends;
  if (!first) return null;
  const parts = ends.map(({ from, to }) => ({
    from,
    to,
    length: distanceMetersApprox(from[1], from[0], to[1], to[0]),
  }));
  const total = parts.reduce((sum, { length }) => sum + length, 0);
  let left = Math.min(total / 2, screenSpanMeters(first.from[1], offsetPx, zoom));
  for (const { from, to, length } of parts) {
    if (left > length) {
      left -= length;
      continue;
    }
    const share = length > 0 ? left / length : 0;
    return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
  }
  return first.from;
}

/** True if a place is in the part of the map that no overlay covers. */
export function pointInWindow(
  { lat, lng }: LatLng,
  [west, south, east, north]: Bounds,
  mapHeight: number,
  topInset: number,
  bottomInset: number,
): boolean {
  if (![west, south, east, north].every(Number.isFinite) || !(mapHeight > 0)) return true;
  const span = north - south;
  const top = north - span * (topInset / mapHeight);
  const bottom = south + span * (bottomInset / mapHeight);
  return boundsContain({ lat, lng }, { sw: [west, bottom], ne: [east, top] });
}

export function widened({ sw, ne }: VisibleBounds, share: number): VisibleBounds {
  const [west, south] = sw;
  const [east, north] = ne;
  const [across, up] = [(east - west) * share, (north - south) * share];
  return { sw: [west - across, south - up], ne: [east + across, north + up] };
}

const metresPerDegree = 111_000;

/** True if the place, or a part of the circle around it, is within the bounds. */
export function boundsContain(
  { lat, lng, radiusM = 0 }: LatLng & { radiusM?: number },
  { sw, ne }: VisibleBounds,
): boolean {
  const [west, south] = sw;
  const [east, north] = ne;
  // The bounds of a view across the 180th meridian exceed ±180°.
  const beside = lngBeside(lng, (west + east) / 2);
  const up = radiusM / metresPerDegree;
  const across = up / Math.cos(radians(lat));
  return (
    west - across <= beside && beside <= east + across && south - up <= lat && lat <= north + up
  );
}

/** The equal angle above -180 and up to 180 degrees. */
export function normalizeBearing(degrees: number): number {
  if (!Number.isFinite(degrees)) return 0;
  const turn = ((degrees % 360) + 360) % 360;
  return turn > 180 ? turn - 360 : turn;
}

export function boundsFromRegionLike({ lng, lat }: LatLng, region: Region): VisibleBounds {
  const halfLat = region.latitudeDelta / 2;
  const halfLng = region.longitudeDelta / 2;
  return { sw: [lng - halfLng, lat - halfLat], ne: [lng + halfLng, lat + halfLat] };
}
