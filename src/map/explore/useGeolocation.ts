import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState/appState';
import { location } from '@/platform/location/location';
import type { FixMeta } from '@/points/fix';
import type { LatLng } from '@/points/geo';
import { createLocator, type GeoPermission, type Located } from './locatorActions';

export type GeolocationState = {
  coords: LatLng | null;
  fixMeta: FixMeta | null;
  geoUnresolved: boolean;
  retryGeoIpApprox: () => Promise<boolean>;
  permission: GeoPermission;
  requestPermission: () => void;
};

/** The one source of the player's position, for as long as the calling screen is mounted. */
export function useGeolocation(): GeolocationState {
  const [place, setPlace] = useState<Located | null>(null);
  const [permission, setPermission] = useState<GeoPermission>('unknown');
  const [geoUnresolved, setUnresolved] = useState(false);
  const [locator] = useState(() =>
    createLocator({ located: setPlace, permission: setPermission, unresolved: setUnresolved }),
  );

  useEffect(() => {
    locator.start();
    let wasActive = appState.isActive();
    const stopFollowing = appState.subscribe((state) => {
      const isActive = state === 'active';
      if (isActive && !wasActive) void locator.playerReturned();
      wasActive = isActive;
    });
    const stopWatching = location.watchSwitches(locator.switchesChanged);
    return () => {
      stopFollowing();
      stopWatching();
      locator.stop();
    };
  }, [locator]);

  return {
    coords: place?.coords ?? null,
    fixMeta: place?.fixMeta ?? null,
    geoUnresolved,
    retryGeoIpApprox: locator.locateRoughly,
    permission,
    requestPermission: locator.askPlayer,
  };
}
