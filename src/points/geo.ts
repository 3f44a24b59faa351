import type { Feature, FeatureCollection, Polygon, Position } from 'geojson';
import type { LatLng } from '@/contract/calls';
import { lngBeside } from '@/platform/location/metresBetween';
import type { FixMeta } from './fix';

type Corner = [lng: number, lat: number];
export type VisibleBounds = { sw: Corner; ne: Corner };

const EARTH_RADIUS_M = 6371008.8;
/** Metres per pixel at zoom 0 on the equator. */
const GROUND_RESOLUTION_M = 78271.516964;
const FULL_TURN = 2 * Math.PI;

export const STYLE_MAX_ZOOM = 24;
export const MAP_ZOOM_MIN = 2;
export const MAP_ZOOM_MAX = 20;
export const FOLLOW_SPAN_M = { min: 400, target: 600, max: 900 } as const;
export const GEO_IP_APPROX_RADIUS_M = 10000;
const GEO_APPROX_CAMERA_SPAN_K = 1.6;
const APPROX_FIX_BANDS = [
  { band: 'outer', k: 1 },
  { band: 'inner', k: 0.55 },
] as const;

const terrainWave = { leastReachM: 2200, reach: 1.35, minM: 2800, maxM: 28000 };

export const radians = (degrees: number) => (degrees * Math.PI) / 180;
const degrees = (angle: number) => (angle * 180) / Math.PI;
const clamp = (value: number, min: number, max: number) => Math.min(max, Math.max(min, value));

/** A coordinate from outside, given as a number or a text. */
export function degreesOf(value: unknown): number | null {
  const degrees = typeof value === 'string' ? Number.parseFloat(value) : value;
  return typeof degrees === 'number' && Number.isFinite(degrees) ? degrees : null;
}

const within = (value: number, limit: number) => Number.isFinite(value) && Math.abs(value) <= limit;

/** True if latitude and longitude are within their limits. Maps can fail with others. */
export const isValidPosition = ({ lat, lng }: LatLng) => within(lat, 90) && within(lng, 180);

export function distanceMetersApprox(lat1: number, lng1: number, lat2: number, lng2: number) {
  const halfLat = radians(lat2 - lat1) / 2;
  const halfLng = radians(lng2 - lng1) / 2;
  const a =
    Math.sin(halfLat) ** 2 +
    Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * Math.sin(halfLng) ** 2;
  return EARTH_RADIUS_M * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}

/** Bearing in degrees clockwise from north. Accurate only for walking distances. */
export function bearingDeg(from: LatLng, to: LatLng): number {
  const turn = radians(lngBeside(to.lng, from.lng) - from.lng);
  const east = turn * Math.cos(radians((from.lat + to.lat) / 2));
  return degrees(Math.atan2(east, radians(to.lat - from.lat)));
}

/** A closed circle on the ground, clockwise from north. Longitudes can exceed 180. */
export function lngLatCircleRing(lat: number, lng: number, radiusM: number, steps = 64) {
  const phi = radians(lat);
  const arc = radiusM / EARTH_RADIUS_M;
  const ring: Position[] = [];
  for (let i = 0; i <= steps; i += 1) {
    // GeoJSON requires the last position to be exactly equal to the first.
    const bearing = ((i % steps) / steps) * FULL_TURN;
    const sinLat =
      Math.sin(phi) * Math.cos(arc) + Math.cos(phi) * Math.sin(arc) * Math.cos(bearing);
    const east = Math.atan2(
      Math.sin(bearing) * Math.sin(arc) * Math.cos(phi),
      Math.cos(arc) - Math.sin(phi) * sinLat,
    );
    ring.push([lng + degrees(east), degrees(Math.asin(sinLat))]);
  }
  return ring;
}

/** Radius at which the wave of a terrain search has passed all visible corners. */
export function terrainWaveMaxRadiusM(lat: number, lng: number, { sw, ne }: VisibleBounds) {
  const [west, south] = sw;
  const [east, north] = ne;
  const corners = [south, north].flatMap((cornerLat) =>
    [west, east].map((cornerLng) => distanceMetersApprox(lat, lng, cornerLat, cornerLng)),
  );
  const reach = Math.max(terrainWave.leastReachM, ...corners) * terrainWave.reach;
  return clamp(reach, terrainWave.minM, terrainWave.maxM);
}

export function metersPerPixel(lat: number, zoom: number) {
  return (GROUND_RESOLUTION_M * Math.cos(radians(lat))) / 2 ** zoom;
}

export function screenSpanMeters(lat: number, px: number, zoom: number) {
  return metersPerPixel(lat, zoom) * px;
}

/** At the poles, the computed cosine is not exactly 0. */
const POLE_SHRINK = 1e-12;

const isPositive = (value: number) => Number.isFinite(value) && value > 0;

/**
 * The zoom at which a length on the ground has the given number of pixels. Null if there is none.
 */
function zoomFor(lat: number, px: number, lengthM: number): number | null {
  const shrink = Math.cos(radians(lat));
  if (!isPositive(lengthM) || !(shrink > POLE_SHRINK)) return null;
  const zoom = Math.log2((px * GROUND_RESOLUTION_M * shrink) / lengthM);
  return Number.isFinite(zoom) ? zoom : null;
}

export function zoomWhereCircleRadiusReaches(radiusM: number, lat: number, px: number) {
  return clamp(zoomFor(lat, px, radiusM) ?? STYLE_MAX_ZOOM, 0, STYLE_MAX_ZOOM);
}

export function zoomForScreenSpan(lat: number, screenPx: number, spanM: number) {
  const zoom = isPositive(screenPx) ? zoomFor(lat, screenPx, spanM) : null;
  return clamp(zoom ?? MAP_ZOOM_MIN, MAP_ZOOM_MIN, MAP_ZOOM_MAX);
}

/**
 * With this accuracy or worse, a position is only an area, for example with the "approximate"
 * permission.
 */
const AREA_ACCURACY_M = 1000;

/**
 * Radius of the circle that shows the player's area; null if the position is accurate enough for a
 * dot.
 */
export function approxFixRadiusM(fix: FixMeta | null) {
  if (fix?.source === 'ip') return GEO_IP_APPROX_RADIUS_M;
  const accuracyM = fix?.accuracyM ?? 0;
  return accuracyM >= AREA_ACCURACY_M ? accuracyM : null;
}

export function showsPlayerFixMarker(fix: FixMeta | null) {
  return approxFixRadiusM(fix) === null;
}

export function approxFixCameraSpanM(radiusM: number) {
  return radiusM * 2 * GEO_APPROX_CAMERA_SPAN_K;
}

type ApproxFixBand = { band: 'outer' | 'inner' };

export function buildApproxFixFeatureCollection(
  lat: number,
  lng: number,
  radiusM: number,
): FeatureCollection<Polygon, ApproxFixBand> {
  const drawable = isValidPosition({ lat, lng }) && isPositive(radiusM);
  const features = (drawable ? APPROX_FIX_BANDS : []).map(
    ({ band, k }): Feature<Polygon, ApproxFixBand> => ({
      type: 'Feature',
      properties: { band },
      geometry: { type: 'Polygon', coordinates: [lngLatCircleRing(lat, lng, radiusM * k)] },
    }),
  );
  return { type: 'FeatureCollection', features };
}
