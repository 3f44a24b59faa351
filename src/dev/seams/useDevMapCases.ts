import { useLocalSearchParams } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { applyScanNewbieDay, useNewbieWeek } from '@/api/stores/newbieWeekStore';
import type { MapPoint } from '@/contract/mapPoints';
import type * as release from '@/devSeams/useDevMapCases';
import { flyTo, useMapRequests } from '@/map/explore/mapRequestsStore';
import { setSelectedId } from '@/map/explore/selectionStore';
import { closeHudSheet, openHudSheet } from '@/map/hud/hudSheetStore';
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

/** Of the open address. */
export type MapCaseNames = {
  signalCase?: string;
  poolCase?: string;
  finderCase?: string;
  chargeCase?: string;
  newbieCase?: string;
  /** How far a case that changes has come. */
  step?: string;
  /** Whether the signal's own sheet is open. */
  sheet?: string;
};
const useNames = () => useLocalSearchParams<MapCaseNames>();

/** What of the week is open, and what is still to be seen of it. The week itself the server tells. */
export const useDevNewbieCase: typeof release.useDevNewbieCase = (caseId) => {
  const { newbieCase } = useNames();
  const name = caseId ?? newbieCase;
  const hasWeek = useNewbieWeek() !== null;
  useEffect(() => {
    const { openSheet, pendingFill } = devNewbieOverride(name) ?? {};
    if (!hasWeek || !openSheet) closeHudSheet();
    else openHudSheet('week');
    if (hasWeek && pendingFill) {
      applyScanNewbieDay({ cell: pendingFill, gift: null }, { replayed: false });
    }
  }, [name, hasWeek]);
};

/** Around the place where the player was first: a case does not walk along. Null without a case. */
function useLaidOut(
  position: Origin | null,
  name: string | null | undefined,
  layOut: (name: string, origin: Origin, step: number) => MapPoint[] | undefined,
): readonly MapPoint[] | null {
  const [origin, setOrigin] = useState(position);
  if (!origin && position) setOrigin(position);
  const step = Number(useNames().step) || 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each hook lays out its cases in one way
  return useMemo(
    () => (origin && name && layOut(name, origin, step)) || null,
    [origin, name, step],
  );
}

/** A point of the case whose sheet is open from the start. */
function useOpenPoint(id: string | null | undefined, caseId: string | null | undefined): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: opens once for each case
  useEffect(() => {
    if (!id) return;
    setSelectedId(id);
    return () => setSelectedId(null);
  }, [id, caseId]);
}

/** What lies together is drawn as one only from afar. */
function useCameraFor(caseId: string | null | undefined, position: Origin | null): void {
  const { zoom = null } = DEV_FIRST_FINDER_MAP_CAMERA[caseId ?? ''] ?? {};
  const isThere = position !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves once for each case
  useEffect(() => {
    if (!zoom || !position) return;
    useMapRequests.setState({ focusCamera: { ...position, zoom, token: `${caseId}` } });
    return () => flyTo(position);
  }, [zoom, isThere]);
}

export const useDevSignalCase: typeof release.useDevSignalCase = (live, caseId, position) => {
  const { signalCase, newbieCase, chargeCase } = useNames();
  const usual = newbieCase || chargeCase ? 'none' : null;
  const name = caseId ?? signalCase ?? devNewbieSignalCase(newbieCase) ?? usual;
  useCameraFor(name === 'cluster' ? 'mapFlagsCluster' : null, position);
  const points = useLaidOut(position, name, (its, origin, step) =>
    devStrongSignalPoints(its, origin, { step, stamp: step }),
  );
  return points ?? live;
};

export const useDevSignalGiftSheet: typeof release.useDevSignalGiftSheet = (caseId, points) => {
  const { signalCase, newbieCase, sheet } = useNames();
  const name = caseId ?? newbieCase ?? signalCase;
  const isAsked = sheet === 'open' || name === 'signalGiftSheet';
  useOpenPoint(isAsked ? points.find(({ signal }) => signal)?.id : null, name);
};

export const useDevFirstFinderCase: typeof release.useDevFirstFinderCase = (
  live,
  caseId,
  position,
) => {
  const { finderCase, step } = useNames();
  const name = caseId ?? finderCase;
  useCameraFor(name, position);
  const points = useLaidOut(position, name, (its, origin, at) => {
    if (isDevFirstFinderSheetCase(its)) return devFirstFinderPoints(its, origin);
    return isDevFirstFinderMapCase(its) ? devFirstFinderMapPoints(its, origin, at) : undefined;
  });
  useOpenPoint(points && isDevFirstFinderSheetCase(name) ? DEV_FIRST_FINDER_POINT_ID : null, name);
  const rises = points !== null && name === 'mapFlagAppear' && step === '1';
  const flagAppear = useMemo(
    () => (rises ? { pointId: DEV_FIRST_FINDER_APPEAR_POINT_ID, token: Date.now() } : null),
    [rises],
  );
  return { points: points ?? live, flagAppear };
};

export const useDevPoolCase: typeof release.useDevPoolCase = (live, caseId, position) => {
  const { poolCase } = useNames();
  const name = caseId ?? poolCase;
  const points = useLaidOut(position, name, (its, origin, step) =>
    isDevPoolCase(its)
      ? devPoolPoints(its, origin, step).map((point) => ({ preview: null, ...point }))
      : undefined,
  );
  useOpenPoint(points && DEV_POOL_POINT_ID, name);
  return points ?? live;
};
