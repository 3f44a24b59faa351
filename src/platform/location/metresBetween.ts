import type { DevicePosition } from './location';

const degreeM = 111_320;

/**
 * Shifts `lng` by full turns until it is next to `other`. Otherwise two positions on either side of
 * the 180th meridian would be 360° apart.
 */
export const lngBeside = (lng: number, other: number): number =>
  lng - 360 * Math.round((lng - other) / 360);

/** Accurate only for short distances, such as between two positions of a walk. */
export function metresBetween(a: DevicePosition, b: DevicePosition): number {
  const east = (lngBeside(b.lng, a.lng) - a.lng) * Math.cos((a.lat * Math.PI) / 180);
  return Math.hypot(east, b.lat - a.lat) * degreeM;
}

/** The position that is this far east and north of another. */
export const offsetByMetres = (
  { lat, lng }: { lat: number; lng: number },
  { eastM, northM }: { eastM: number; northM: number },
) => ({
  lat: lat + northM / degreeM,
  lng: lngBeside(lng + eastM / (degreeM * Math.cos((lat * Math.PI) / 180)), 0),
});
