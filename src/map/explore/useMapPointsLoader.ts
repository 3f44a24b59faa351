import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { network } from '@/platform/network/network';
import type { LatLng } from '@/points/geo';
import { useSession } from '@/session/sessionStore';
import { createMapPointsLoader, type MapPointsLoader } from './mapPointsActions';
import { useMapPoints } from './mapPointsStore';

/** Keeps the points around the player up to date while the calling tab is in front. */
export function useMapPointsLoader(coords: LatLng | null): MapPointsLoader {
  const latest = useRef(coords);
  latest.current = coords;
  const [loader] = useState(() => createMapPointsLoader(() => latest.current));
  useEffect(() => loader.stop, [loader]);

  const focused = useIsFocused();
  const located = coords !== null;
  const player = useSession((session) => session.identity);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another player has other points
  useEffect(() => {
    if (focused && located) loader.load();
  }, [focused, located, player, loader]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: asks whenever the position changes
  useEffect(() => {
    if (focused) loader.loadIfMoved();
  }, [coords?.lat, coords?.lng]);

  useEffect(() => {
    const tryAgain = () => {
      if (useMapPoints.getState().networkDown) loader.load();
    };
    const subscriptions = [
      network.subscribe((online) => online && tryAgain()),
      // The server no longer took the old token, and so refused the points.
      useSession.subscribe((now, before) => {
        if (now.accessToken && now.accessToken !== before.accessToken) tryAgain();
      }),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [loader]);
  return loader;
}
