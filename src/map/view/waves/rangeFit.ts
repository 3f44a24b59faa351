import { metersPerPixel, zoomWhereCircleRadiusReaches } from '../../explore/geo';

const metresPerDegree = { lng: 111320, lat: 110540 };
const radians = (degrees: number) => (degrees * Math.PI) / 180;

export type RangeFitRequest = {
  /** The player, in the middle of the ring. */
  lat: number;
  lng: number;
  radiusM: number;
  centerLat: number;
  centerLng: number;
  zoom: number;
  bearingDeg: number;
  width: number;
  height: number;
  /** The free band between the HUD and the dock, from the map's upper edge. */
  windowTop: number;
  windowBottom: number;
};

export type CameraStop = { center: [lng: number, lat: number]; zoom: number };

/** A place so far towards the upper edge of a turned map. */
function placeAbove(lat: number, lng: number, distanceM: number, bearingDeg: number) {
  const bearing = radians(bearingDeg);
  const east = (distanceM * Math.sin(bearing)) / (metresPerDegree.lng * Math.cos(radians(lat)));
  const north = (distanceM * Math.cos(bearing)) / metresPerDegree.lat;
  return [lng + east, lat + north] as [lng: number, lat: number];
}

/** The point of a ring that is uppermost on the screen. */
export const ringTopLngLat = placeAbove;

/** Where the camera must go to show the whole range; null when it is in view or cannot be. */
export function terrainScanFitStop(request: RangeFitRequest): CameraStop | null {
  const { lat, lng, radiusM, centerLat, centerLng, zoom, bearingDeg } = request;
  const { width, height, windowTop, windowBottom } = request;
  const windowHeight = windowBottom - windowTop;
  const shrink = Math.cos(radians(lat));
  if (!(radiusM > 0 && width > 0 && windowHeight > 0 && shrink > 0)) return null;

  const bearing = radians(bearingDeg);
  const pixelM = metersPerPixel(lat, zoom);
  const east = (lng - centerLng) * metresPerDegree.lng * shrink;
  const north = (lat - centerLat) * metresPerDegree.lat;
  const x = width / 2 + (east * Math.cos(bearing) - north * Math.sin(bearing)) / pixelM;
  const y = height / 2 - (east * Math.sin(bearing) + north * Math.cos(bearing)) / pixelM;
  const r = radiusM / pixelM;
  if (x - r >= 0 && x + r <= width && y - r >= windowTop && y + r <= windowBottom) return null;

  const fitting = zoomWhereCircleRadiusReaches(radiusM, lat, Math.min(width, windowHeight) / 2);
  const nextZoom = Math.min(zoom, fitting);
  const below = (windowTop + windowBottom) / 2 - height / 2;
  const shift = below * metersPerPixel(lat, nextZoom);
  return { center: placeAbove(lat, lng, shift, bearingDeg), zoom: nextZoom };
}
