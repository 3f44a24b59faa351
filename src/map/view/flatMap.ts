import type { LatLng } from '@/contract/calls';
import { lngBeside } from '@/platform/location/metresBetween';
import { metersPerPixel, radians } from '@/points/geo';

const metresPerDegree = { lng: 111320, lat: 110540 };

/**
 * Distance between two positions on the screen, in pixels. The map may be rotated but not tilted.
 */
export function offsetPx(from: LatLng, to: LatLng, zoom: number, bearingDeg: number) {
  const bearing = radians(bearingDeg);
  const pixelM = metersPerPixel(to.lat, zoom);
  const turn = lngBeside(to.lng, from.lng) - from.lng;
  const east = turn * metresPerDegree.lng * Math.cos(radians(to.lat));
  const north = (to.lat - from.lat) * metresPerDegree.lat;
  return {
    x: (east * Math.cos(bearing) - north * Math.sin(bearing)) / pixelM,
    y: -(east * Math.sin(bearing) + north * Math.cos(bearing)) / pixelM,
  };
}

/** The position at this distance towards the top of the screen on a rotated map. */
export function placeAbove({ lat, lng }: LatLng, distanceM: number, bearingDeg: number) {
  const bearing = radians(bearingDeg);
  const east = (distanceM * Math.sin(bearing)) / (metresPerDegree.lng * Math.cos(radians(lat)));
  const north = (distanceM * Math.cos(bearing)) / metresPerDegree.lat;
  return [lng + east, lat + north] as [lng: number, lat: number];
}
