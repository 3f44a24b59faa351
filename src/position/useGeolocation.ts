import { useEffect } from 'react';
import { appState } from '@/platform/appState/appState';
import { location } from '@/platform/location/location';
import { createLocator } from './locatorActions';
import { forgetPosition, notePosition, usePlayerPosition } from './playerPositionStore';

const locator = createLocator(notePosition);

function follow(): () => void {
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
    forgetPosition();
  };
}

let screens = 0;
let stop = () => {};

/** Follows the player while a calling screen is mounted. Causes no re-renders. */
export function useLocating(): void {
  useEffect(() => {
    if (screens === 0) stop = follow();
    screens += 1;
    return () => {
      screens -= 1;
      if (screens === 0) stop();
    };
  }, []);
}

export const retryGeoIpApprox = locator.locateRoughly;
export const requestGeoPermission = (): void => void locator.askPlayer();

export function useGeolocation() {
  useLocating();
  const { coords, fixMeta, unresolved, permission } = usePlayerPosition();
  return {
    coords,
    fixMeta,
    geoUnresolved: unresolved,
    retryGeoIpApprox,
    permission,
    requestPermission: requestGeoPermission,
  };
}
