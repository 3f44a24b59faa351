import type { LatLng } from '@/contract/calls';
import { HERE_POINT_ID } from '@/points/mainButton';
import type { MarkerPoint } from '@/points/reach';

/** The ground underfoot as a pseudo point. */
export const pointHere = ({ lat, lng }: LatLng): MarkerPoint => ({
  lat,
  lng,
  id: HERE_POINT_ID,
  placement: 'UNKNOWN',
  radiusMeters: 0,
  distanceMeters: 0,
  inRange: true,
  location: null,
  paleo: null,
  reading: null,
  refresh: null,
  preview: null,
  readState: 'NOT_STARTED',
});
