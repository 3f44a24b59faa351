import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useMe } from '@/api/meQuery';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { setBadgeUpsHeld, useBadgeUps } from '@/badges/badgeUpStore';
import { useMapTurn } from '@/coach/mapTurnsStore';
import { posterInReport } from '@/find/reportRules';
import { hapticPointReady } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { preloadScanSounds, startScanSweepLoop, stopScanSweepLoop } from '@/foundation/sounds';
import { logActivity } from '@/journal/activityLogActions';
import { liveDistanceM, pointRevived, reachOf } from '@/points/reach';
import { CTA_HAPTIC_EXIT_MARGIN_M, ctaHapticStep } from '@/points/reachHaptic';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { useMapPoints } from './mapPointsStore';
import { flashRevival } from './mapRequestsStore';
import { useMarkerPoints } from './markerPointsStore';
import { openLateReport } from './scanReportActions';
import { isScanning, useScanRun } from './scanRunStore';

/** A point that comes within reach is felt, once. */
export function usePointReadyHaptic(): void {
  const { coords, trusted } = usePlayerPlace();
  const points = useMarkerPoints();
  const rangeM = useRelaxedRangeStore(relaxedRangeM);
  const sceneOpen = useScanRun((run) => run.scene !== null);
  const inside = useRef<ReadonlySet<string>>(new Set());
  useEffect(() => {
    if (!coords || !trusted) return;
    const step = ctaHapticStep(inside.current, coords, points, rangeM);
    inside.current = step.inside;
    if (step.entered.length > 0 && !sceneOpen) hapticPointReady();
  }, [coords, trusted, points, rangeM, sceneOpen]);
}

/** The map shows which point near the player has just woken up. */
export function useRevivalFlash(): void {
  const points = useMapPoints((held) => held.points);
  const known = useRef<ReadonlyMap<string, boolean>>(new Map());

  useEffect(() => {
    const { coords, trusted } = usePlayerPlace.getState();
    const rangeM = relaxedRangeM(useRelaxedRangeStore.getState());
    const before = known.current;
    known.current = new Map(points.map((point) => [point.id, pointRevived(point)]));
    if (!coords || !trusted) return;
    const woken = points
      .filter((point) => pointRevived(point) && before.get(point.id) === false)
      .map((point) => ({ point, beyondM: liveDistanceM(coords, point) - reachOf(point, rangeM) }))
      .filter(({ beyondM }) => beyondM <= CTA_HAPTIC_EXIT_MARGIN_M);
    const last = woken.at(-1);
    if (!last) return;
    flashRevival(last.point);
    // Within reach the main button's own haptic speaks for the point.
    if (woken.some(({ beyondM }) => beyondM > 0)) hapticPointReady();
  }, [points]);
}

/** The journal's first line, once the map has both a place and a player. */
export function useWelcomeLine(): void {
  const located = usePlayerPlace(({ coords }) => coords !== null);
  const ready = useMe() !== null && located;
  const written = useRef(false);
  useEffect(() => {
    if (!ready || written.current) return;
    written.current = true;
    logActivity('activityLog.welcome');
  }, [ready]);
}

/** The hum of the map's own sweep. */
export function useScanSweepSound(): void {
  const reduceMotion = useReduceMotion();
  const sweeping = useScanRun((run) => run.phase === 'sweep') && !reduceMotion;
  useEffect(preloadScanSounds, []);
  useEffect(() => {
    if (!sweeping) return;
    startScanSweepLoop();
    return stopScanSweepLoop;
  }, [sweeping]);
}

/** What was lost on its way at first is shown as soon as the player looks at a map without another scan. */
export function useLateReports(): void {
  const focused = useIsFocused();
  const isDue = useScanRun((run) => run.late.length > 0 && !isScanning(run));
  useEffect(() => {
    if (focused && isDue) openLateReport();
  }, [focused, isDue]);
}

/**
 * New badges come when it is their turn on the map, or over a report that leaves the stage to them: a poster,
 * or the first parts of one, has it to itself.
 */
export function useHeldBadgeUps(): void {
  const hasTurn = useMapTurn(
    'badges',
    useBadgeUps(({ waiting }) => waiting.length > 0),
  );
  const inReport = useScanRun(
    ({ report }) =>
      report !== null &&
      report.result.status !== 'sample' &&
      !posterInReport(report.result, report.findShown),
  );
  useEffect(() => setBadgeUpsHeld(!(hasTurn || inReport), 'scan'), [hasTurn, inReport]);
}
