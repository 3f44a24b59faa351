import { links } from '@/platform/links/links';
import { location } from '@/platform/location/location';

export const openAppSettings = (): Promise<void> => links.openAppSettings().catch(() => {});

/** Leads the player to the phone's own switch for location, by the shortest way that it has. */
export const switchLocationOn = (): Promise<void> =>
  location.enableServices().catch(links.openLocationSettings).catch(openAppSettings);
