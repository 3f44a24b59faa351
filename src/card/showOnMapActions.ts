import { router } from 'expo-router';

/** Leads to the map tab, which moves to this place: each call anew, also to the same one. */
export function showOnMap({ lat, lng }: { lat: number; lng: number }): void {
  const params = { camLat: String(lat), camLng: String(lng), camToken: String(Date.now()) };
  router.dismissTo({ pathname: '/', params });
}
