import { useLayoutEffect } from 'react';
import { useDevChargeCase } from '@/devSeams/useDevCharge';
import {
  useDevFirstFinderCase,
  useDevNewbieCase,
  useDevPoolCase,
  useDevSignalCase,
  useDevSignalGiftSheet,
} from '@/devSeams/useDevMapCases';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { selectPoint } from './mapKeyActions';
import { useMapPoints } from './mapPointsStore';
import { useMapRequests } from './mapRequestsStore';

/**
 * Lets a developers' build lay a case over the map's points. In a release they stay what they are. A
 * component of its own: it follows every step of the player, which nothing else need do.
 */
export function MapCases(): null {
  const position = usePlayerPlace(({ coords }) => coords);
  const live = useMapPoints(({ points }) => points);
  useDevChargeCase(null);
  useDevNewbieCase(null);
  const signals = useDevSignalCase(live, null, position);
  useDevSignalGiftSheet(null, signals, selectPoint);
  const finder = useDevFirstFinderCase(signals, null, position, selectPoint);
  const points = useDevPoolCase(finder.points, null, position);

  useLayoutEffect(() => {
    if (points !== live) useMapPoints.setState({ points });
  }, [points, live]);
  const { flagAppear } = finder;
  useLayoutEffect(() => {
    if (flagAppear) useMapRequests.setState({ flagAppear });
  }, [flagAppear]);
  return null;
}
