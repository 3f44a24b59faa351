import type { LatLng } from '@/contract/calls';

/** Returns the position as request fields, or no fields if it is missing or invalid. */
export function positionParams(at: LatLng | null | undefined): LatLng | Record<string, never> {
  if (!at || !Number.isFinite(at.lat) || !Number.isFinite(at.lng)) return {};
  return { lat: at.lat, lng: at.lng };
}
