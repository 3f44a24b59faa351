import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { network } from '@/platform/network/network';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useSession } from '@/session/sessionStore';
import { mapPointsLoader } from './mapPointsActions';
import { useMapPoints } from './mapPointsStore';

const tryAgainMs = 10_000;

/** Number of mounted maps. There can be two for a moment when Android recreates the activity. */
let maps = 0;

/**
 * Keeps the points around the player up to date while the calling tab is focused. While it is not,
 * the requests continue, but only so that the server can measure the player's walk.
 */
export function useMapPointsLoader(): void {
  useEffect(() => {
    maps += 1;
    return () => {
      maps -= 1;
      if (maps === 0) mapPointsLoader.stop();
    };
  }, []);

  const focused = useIsFocused();
  const located = usePlayerPosition(({ coords }) => coords !== null);
  const player = useSession((session) => session.identity);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads for another player
  useEffect(() => {
    if (focused && located) mapPointsLoader.load();
  }, [focused, located, player]);

  useEffect(
    () =>
      usePlayerPosition.subscribe(({ coords }, { coords: before }) => {
        if (before && coords !== before) mapPointsLoader.loadIfMoved(focused);
      }),
    [focused],
  );

  const isDown = useMapPoints(({ networkDown }) => networkDown);
  useEffect(() => {
    if (!focused || !isDown) return;
    // The phone reports when its network is back, but not when the server is. So poll.
    const timer = setInterval(() => {
      if (!useMapPoints.getState().loading) mapPointsLoader.load();
    }, tryAgainMs);
    return () => clearInterval(timer);
  }, [focused, isDown]);

  useEffect(() => {
    if (!focused) return;
    const tryAgain = () => {
      if (useMapPoints.getState().networkDown) mapPointsLoader.load();
    };
    const subscriptions = [
      network.subscribe((online) => online && tryAgain()),
      // The points request may have failed because the old access token had expired.
      useSession.subscribe((now, before) => {
        if (now.accessToken && now.accessToken !== before.accessToken) tryAgain();
      }),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [focused]);
}
