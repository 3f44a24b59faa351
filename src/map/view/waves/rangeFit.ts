import { type LatLng, metersPerPixel, zoomWhereCircleRadiusReaches } from '@/points/geo';
import { offsetPx, placeAbove } from '../flatMap';

type RangeFitRequest = {
  /** In the middle of the ring. */
  player: LatLng;
  radiusM: number;
  center: LatLng;
  zoom: number;
  bearing: number;
  width: number;
  height: number;
  /** The free band between the HUD and the dock, from the map's upper edge. */
  windowTop: number;
  windowBottom: number;
};

type CameraStop = { center: [lng: number, lat: number]; zoom: number };

/** Where the camera must go to show the whole range; null when it is in view or cannot be. */
export function terrainScanFitStop(request: RangeFitRequest): CameraStop | null {
  const { player, radiusM, center, zoom, bearing, width, height } = request;
  const { windowTop, windowBottom } = request;
  const windowHeight = windowBottom - windowTop;
  const isOnMap = Math.cos((player.lat * Math.PI) / 180) > 0;
  if (!(radiusM > 0 && width > 0 && windowHeight > 0 && isOnMap)) return null;

  const offset = offsetPx(center, player, zoom, bearing);
  const x = width / 2 + offset.x;
  const y = height / 2 + offset.y;
  const r = radiusM / metersPerPixel(player.lat, zoom);
  if (x - r >= 0 && x + r <= width && y - r >= windowTop && y + r <= windowBottom) return null;

  const widest = Math.min(width, windowHeight) / 2;
  const fitting = Math.min(zoom, zoomWhereCircleRadiusReaches(radiusM, player.lat, widest));
  // The player comes to stand in the middle of the band, not of the screen.
  const belowPx = (windowTop + windowBottom) / 2 - height / 2;
  const belowM = belowPx * metersPerPixel(player.lat, fitting);
  return { center: placeAbove(player, belowM, bearing), zoom: fitting };
}
