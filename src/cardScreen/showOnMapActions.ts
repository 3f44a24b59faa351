import { router } from 'expo-router';

/**
 * Opens the map tab and moves the camera to this position. `camToken` makes repeated calls with the
 * same position work.
 */
export function showOnMap({ lat, lng }: { lat: number; lng: number }): void {
  const params = { camLat: String(lat), camLng: String(lng), camToken: String(Date.now()) };
  router.dismissTo({ pathname: '/', params });
}
