import type { DevicePosition } from './locationTypes';

const degreeM = 111_320;

/**
 * The same longitude, counted on past ±180° where needed to lie beside another one. Without it, two places on
 * either side of the 180th meridian are a whole turn apart.
 */
export const lngBeside = (lng: number, other: number): number =>
  lng - 360 * Math.round((lng - other) / 360);

/** Exact enough for the few steps between two positions of one walk. */
export function metresBetween(a: DevicePosition, b: DevicePosition): number {
  const east = (lngBeside(b.lng, a.lng) - a.lng) * Math.cos((a.lat * Math.PI) / 180);
  return Math.hypot(east, b.lat - a.lat) * degreeM;
}

/** The place so far to the east and north of another. */
export const placeAside = (
  { lat, lng }: { lat: number; lng: number },
  { eastM, northM }: { eastM: number; northM: number },
) => ({
  lat: lat + northM / degreeM,
  lng: lngBeside(lng + eastM / (degreeM * Math.cos((lat * Math.PI) / 180)), 0),
});
