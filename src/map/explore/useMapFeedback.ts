import { useIsFocused } from 'expo-router';
import { useEffect, useRef } from 'react';
import { useMe } from '@/api/meQuery';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { setBadgeUpsHeld, useBadgeUps } from '@/badges/badgeUpStore';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { posterInReport } from '@/find/reportRules';
import { hapticPointReady } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { preloadScanSounds, startScanSweepLoop, stopScanSweepLoop } from '@/foundation/sounds';
import { logActivity } from '@/journal/activityLogActions';
import { liveDistanceM, pointRevived, reachOf } from '@/points/reach';
import { CTA_HAPTIC_EXIT_MARGIN_M, ctaHapticStep } from '@/points/reachHaptic';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useMapPoints } from './mapPointsStore';
import { flashRevival } from './mapRequestsStore';
import { useMarkerPoints } from './markerPointsStore';
import { openLateReport } from './scanReportActions';
import { isScanning, useScanRun } from './scanRunStore';

/** Vibrates once when a point comes into range. */
export function usePointReadyHaptic(): void {
  const { coords, trusted } = usePlayerPosition();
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

/** Marks a point near the player that has just revived. */
export function useRevivalFlash(): void {
  const points = useMapPoints((held) => held.points);
  const known = useRef<ReadonlyMap<string, boolean>>(new Map());

  useEffect(() => {
    const { coords, trusted } = usePlayerPosition.getState();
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
    // Within range, `usePointReadyHaptic` already vibrates.
    if (woken.some(({ beyondM }) => beyondM > 0)) hapticPointReady();
  }, [points]);
}

/** Writes the first line of the journal once the player and their position are known. */
export function useWelcomeLine(): void {
  const located = usePlayerPosition(({ coords }) => coords !== null);
  const ready = useMe() !== null && located;
  const written = useRef(false);
  useEffect(() => {
    if (!ready || written.current) return;
    written.current = true;
    logActivity('activityLog.welcome');
  }, [ready]);
}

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

/** Opens late reports as soon as the map is focused and no scan is running. */
export function useLateReports(): void {
  const focused = useIsFocused();
  const isDue = useScanRun((run) => run.late.length > 0 && !isScanning(run));
  useEffect(() => {
    if (focused && isDue) openLateReport();
  }, [focused, isDue]);
}

/**
 * Shows new badges when they are first in the queue of map prompts, or over a report. A report that
 * reveals a poster or its first parts shows none.
 */
export function useHeldBadgeUps(): void {
  const hasTurn = useMapPrompt(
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
