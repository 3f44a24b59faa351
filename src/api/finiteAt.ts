export type LatLng = { lat: number; lng: number };

/** The position as request fields, or none when there is none to tell. */
export function finiteAt(at: LatLng | null | undefined): LatLng | Record<string, never> {
  if (!at || !Number.isFinite(at.lat) || !Number.isFinite(at.lng)) return {};
  return { lat: at.lat, lng: at.lng };
}
