import type { DevicePosition } from './locationTypes';

const degreeM = 111_320;

/** Exact enough for the few steps between two positions of one walk. */
export function metresBetween(a: DevicePosition, b: DevicePosition): number {
  const east = (b.lng - a.lng) * Math.cos((a.lat * Math.PI) / 180);
  return Math.hypot(east, b.lat - a.lat) * degreeM;
}

/** The place so far to the east and north of another. */
export const placeAside = (
  { lat, lng }: { lat: number; lng: number },
  { eastM, northM }: { eastM: number; northM: number },
) => ({
  lat: lat + northM / degreeM,
  lng: lng + eastM / (degreeM * Math.cos((lat * Math.PI) / 180)),
});
