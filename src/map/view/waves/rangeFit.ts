import type { LatLng } from '@/contract/calls';
import { metersPerPixel, radians, zoomWhereCircleRadiusReaches } from '@/points/geo';
import { offsetPx, placeAbove } from '../flatMap';

type RangeFitRequest = {
  /** At the centre of the ring. */
  player: LatLng;
  radiusM: number;
  center: LatLng;
  zoom: number;
  bearing: number;
  width: number;
  height: number;
  /** The part of the map between the HUD and the dock, in pixels from the top. */
  windowTop: number;
  windowBottom: number;
};

type CameraStop = { center: [lng: number, lat: number]; zoom: number };

/**
 * The camera position that shows the whole range; null if the range is already in view or cannot
 * fit.
 */
export function terrainScanFitStop(request: RangeFitRequest): CameraStop | null {
  const { player, radiusM, center, zoom, bearing, width, height } = request;
  const { windowTop, windowBottom } = request;
  const windowHeight = windowBottom - windowTop;
  const isOnMap = Math.cos(radians(player.lat)) > 0;
  if (!(radiusM > 0 && width > 0 && windowHeight > 0 && isOnMap)) return null;

  const offset = offsetPx(center, player, zoom, bearing);
  const x = width / 2 + offset.x;
  const y = height / 2 + offset.y;
  const r = radiusM / metersPerPixel(player.lat, zoom);
  if (x - r >= 0 && x + r <= width && y - r >= windowTop && y + r <= windowBottom) return null;

  const widest = Math.min(width, windowHeight) / 2;
  const fitting = Math.min(zoom, zoomWhereCircleRadiusReaches(radiusM, player.lat, widest));
  // Place the player in the middle of the uncovered part, not of the screen.
  const belowPx = (windowTop + windowBottom) / 2 - height / 2;
  const belowM = belowPx * metersPerPixel(player.lat, fitting);
  return { center: placeAbove(player, belowM, bearing), zoom: fitting };
}
