import type { LatLng } from './geo';
import { HERE_POINT_ID } from './mainButton';
import type { MarkerPoint } from './reach';

/** How far a sweep runs that has no point to run to. */
const sweepM = 100;

/** The ground under the player's feet, as a point of its own. */
export const pointHere = ({ lat, lng }: LatLng): MarkerPoint => ({
  lat,
  lng,
  id: HERE_POINT_ID,
  placement: 'UNKNOWN',
  radiusMeters: sweepM,
  distanceMeters: 0,
  inRange: true,
  location: null,
  paleo: null,
  reading: null,
  refresh: null,
  preview: null,
  readState: 'NOT_STARTED',
});
