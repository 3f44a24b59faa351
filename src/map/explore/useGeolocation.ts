import { useCallback, useEffect, useRef, useState } from 'react';
import { appState } from '@/platform/appState/appState';
import { links } from '@/platform/links/links';
import { location } from '@/platform/location/location';
import type { FixMeta } from './fix';
import type { LatLng } from './geo';
import {
  type GeoPermission,
  type Located,
  type LocatingRun,
  type LocatorListener,
  locateByNetwork,
  startLocatingRun,
} from './locator';

export const GEO_RESUME_MIN_INTERVAL_MS = 60_000;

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
  const [geoUnresolved, setUnresolved] = useState(false);
  const [permission, setPermission] = useState<GeoPermission>('unknown');
  const run = useRef<LocatingRun | null>(null);
  const asked = useRef<{ permission: GeoPermission; canAskAgain: boolean }>({
    permission: 'unknown',
    canAskAgain: true,
  });

  const notePermission = useCallback((next: GeoPermission, canAskAgain: boolean) => {
    asked.current = { permission: next, canAskAgain };
    setPermission(next);
  }, []);
  const listener = useRef<LocatorListener>({
    located: setPlace,
    unresolved: setUnresolved,
    permission: notePermission,
  }).current;

  const start = useCallback(() => {
    run.current?.end();
    run.current = startLocatingRun(listener);
  }, [listener]);

  useEffect(() => {
    start();
    let before = appState.isActive();
    const stop = appState.subscribe((state) => {
      const active = state === 'active';
      const returned = active && !before;
      before = active;
      if (returned) resume();
    });
    const resume = async () => {
      if (asked.current.permission === 'denied') {
        const held = await location.getPermission().catch(() => null);
        if (held?.status === 'granted') start();
        return;
      }
      const since = Date.now() - (run.current?.startedAt ?? 0);
      if (since >= GEO_RESUME_MIN_INTERVAL_MS) start();
    };
    return () => {
      stop();
      run.current?.end();
      run.current = null;
    };
  }, [start]);

  const requestPermission = useCallback(async () => {
    const openSettings = () => links.openAppSettings().catch(() => {});
    if (!asked.current.canAskAgain) return openSettings();
    try {
      const answer = await location.requestPermission();
      const granted = answer.status === 'granted';
      notePermission(granted ? 'granted' : 'denied', answer.canAskAgain);
      if (granted) start();
      else if (!answer.canAskAgain) await openSettings();
    } catch {
      await openSettings();
    }
  }, [notePermission, start]);

  const retryGeoIpApprox = useCallback(
    () => locateByNetwork(listener, () => run.current !== null && !run.current.hasFix),
    [listener],
  );

  return {
    coords: place?.coords ?? null,
    fixMeta: place?.fixMeta ?? null,
    geoUnresolved,
    retryGeoIpApprox,
    permission,
    requestPermission,
  };
}
