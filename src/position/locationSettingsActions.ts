import { links } from '@/platform/links/links';
import { location } from '@/platform/location/location';

export const openAppSettings = (): Promise<void> => links.openAppSettings().catch(() => {});

/**
 * Opens the phone's switch for location: a system dialog if possible, else the location settings,
 * else the app's settings.
 */
export const switchLocationOn = (): Promise<void> =>
  location.enableServices().catch(links.openLocationSettings).catch(openAppSettings);
