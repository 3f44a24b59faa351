import { useLocalSearchParams } from 'expo-router';
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { applyScanNewbieDay, useNewbieWeek } from '@/api/stores/newbieWeekStore';
import type { MapPoint } from '@/contract/mapPoints';
import { useMapPoints } from '@/map/explore/mapPointsStore';
import { flyTo, useMapRequests } from '@/map/explore/mapRequestsStore';
import { setSelectedId } from '@/map/explore/selectionStore';
import { closeHudSheet, openHudSheet } from '@/map/hud/hudSheetStore';
import { usePlayerPosition } from '@/position/playerPositionStore';
import type { Origin } from '../cases/casePoints';
import {
  DEV_FIRST_FINDER_APPEAR_POINT_ID,
  DEV_FIRST_FINDER_MAP_CAMERA,
  DEV_FIRST_FINDER_POINT_ID,
  devFirstFinderMapPoints,
  devFirstFinderPoints,
  isDevFirstFinderMapCase,
  isDevFirstFinderSheetCase,
} from '../cases/firstFinderCases';
import { devNewbieOverride } from '../cases/newbieCases';
import { DEV_POOL_POINT_ID, devPoolPoints, isDevPoolCase } from '../cases/poolCases';
import { devNewbieSignalCase, devStrongSignalPoints } from '../cases/signalCases';
import { useChargeOf } from './useChargeOf';

/** Parameters of the page's URL. */
type MapCaseNames = {
  signalCase?: string;
  poolCase?: string;
  finderCase?: string;
  chargeCase?: string;
  newbieCase?: string;
  /** The step of a case with several steps. */
  step?: string;
  /** "open" opens the sheet of the strong signal. */
  sheet?: string;
};
const useNames = () => useLocalSearchParams<MapCaseNames>();

type Points = readonly MapPoint[];

/**
 * Opens the sheet of the first week, and plays the animation of a filled day. The week itself comes
 * from a response.
 */
function useNewbieCase(name: string | undefined): void {
  const hasWeek = useNewbieWeek() !== null;
  useEffect(() => {
    const { openSheet, pendingFill } = devNewbieOverride(name) ?? {};
    if (!hasWeek || !openSheet) closeHudSheet();
    else openHudSheet('week');
    if (hasWeek && pendingFill) {
      applyScanNewbieDay({ cell: pendingFill, gift: null }, { replayed: false });
    }
  }, [name, hasWeek]);
}

/**
 * Places the case's points around the player's first position, and keeps them there. Null without a
 * case.
 */
function useLaidOut(
  position: Origin | null,
  name: string | null | undefined,
  layOut: (name: string, origin: Origin, step: number) => MapPoint[] | undefined,
): Points | null {
  const [origin, setOrigin] = useState(position);
  if (!origin && position) setOrigin(position);
  const step = Number(useNames().step) || 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `layOut` always does the same for one caller
  return useMemo(
    () => (origin && name && layOut(name, origin, step)) || null,
    [origin, name, step],
  );
}

/** Opens the sheet of a point at the start of the case. */
function useOpenPoint(id: string | null | undefined, name: string | undefined): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: opens once for each case
  useEffect(() => {
    if (!id) return;
    setSelectedId(id);
    return () => setSelectedId(null);
  }, [id, name]);
}

/** Zooms out for cases with clusters, which appear only at a distance. */
function useCameraFor(name: string | null | undefined, position: Origin | null): void {
  const { zoom = null } = DEV_FIRST_FINDER_MAP_CAMERA[name ?? ''] ?? {};
  const isThere = position !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves once for each case
  useEffect(() => {
    if (!zoom || !position) return;
    useMapRequests.setState({ focusCamera: { ...position, zoom, token: `${name}` } });
    return () => flyTo(position);
  }, [zoom, isThere]);
}

function useSignalCase(live: Points, position: Origin | null): Points {
  const { signalCase, newbieCase, chargeCase, sheet } = useNames();
  const usual = newbieCase || chargeCase ? 'none' : null;
  const name = signalCase ?? devNewbieSignalCase(newbieCase) ?? usual;
  useCameraFor(name === 'cluster' ? 'mapFlagsCluster' : null, position);
  const laidOut = useLaidOut(position, name, (its, origin, step) =>
    devStrongSignalPoints(its, origin, { step, stamp: step }),
  );
  const points = laidOut ?? live;

  const opened = newbieCase ?? signalCase;
  const isAsked = sheet === 'open' || opened === 'signalGiftSheet';
  useOpenPoint(isAsked ? points.find(({ signal }) => signal)?.id : null, opened);
  return points;
}

function useFirstFinderCase(live: Points, position: Origin | null): Points {
  const { finderCase: name, step } = useNames();
  useCameraFor(name, position);
  const points = useLaidOut(position, name, (its, origin, at) => {
    if (isDevFirstFinderSheetCase(its)) return devFirstFinderPoints(its, origin);
    return isDevFirstFinderMapCase(its) ? devFirstFinderMapPoints(its, origin, at) : undefined;
  });
  useOpenPoint(points && isDevFirstFinderSheetCase(name) ? DEV_FIRST_FINDER_POINT_ID : null, name);

  const rises = points !== null && name === 'mapFlagAppear' && step === '1';
  useLayoutEffect(() => {
    if (!rises) return;
    const flagAppear = { pointId: DEV_FIRST_FINDER_APPEAR_POINT_ID, token: Date.now() };
    useMapRequests.setState({ flagAppear });
  }, [rises]);
  return points ?? live;
}

function usePoolCase(live: Points, position: Origin | null): Points {
  const { poolCase: name } = useNames();
  const points = useLaidOut(position, name, (its, origin, step) =>
    isDevPoolCase(its) ? devPoolPoints(its, origin, step) : undefined,
  );
  useOpenPoint(points && DEV_POOL_POINT_ID, name);
  return points ?? live;
}

/** Adds the points of the open case to the map, and opens its sheet. */
export function useMapCases(): void {
  const { chargeCase, newbieCase } = useNames();
  const position = usePlayerPosition(({ coords }) => coords);
  const live = useMapPoints(({ points }) => points);
  useChargeOf(chargeCase);
  useNewbieCase(newbieCase);
  const signals = useSignalCase(live, position);
  const finders = useFirstFinderCase(signals, position);
  const points = usePoolCase(finders, position);
  useLayoutEffect(() => {
    if (points !== live) useMapPoints.setState({ points });
  }, [points, live]);
}
