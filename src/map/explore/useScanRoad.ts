import { useCallback, useEffect, useRef, useState } from 'react';
import type { BadgeUp } from '@/api/records/badges';
import type { ScanAnswer } from '@/api/records/scan';
import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import { findShownInScene, posterInReport } from '@/find/reportRules';
import {
  hapticScanLatch,
  hapticScanMiss,
  hapticScanStart,
  hapticScanSuccess,
} from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import {
  preloadScanSounds,
  soundScanLatch,
  soundScanLatchCalibrated,
  soundScanStart,
  startScanSweepLoop,
  stopScanSweepLoop,
} from '@/foundation/sounds';
import { duration } from '@/foundation/tokens/layout';
import { latchHoldMs } from '@/scan/mapSweepTiming';
import {
  dispatchScanTake,
  scanBlockedReasonKey,
  scanOpensScene,
  type TakeEnd,
  takeStruckPoint,
} from '@/scan/scanGate';
import { toastReply } from '@/walks/activityLog';
import { type CtaRefusal, ctaRefusalOf } from './ctaRefusal';
import { HERE_POINT_ID } from './mainButton';
import { livePlaceOf, type MarkerPoint } from './reach';
import type { MapExplorationState } from './useMapExploration';

export type ScanPhase = 'idle' | 'sweep' | 'latch';
export type SweepRecord = { startedAt: number; latchedAt: number | null };
export type ScanReport = { result: ScanAnswer; findShown: boolean; chargeShown: boolean };
/** The scene in which a scan is played; its generation tells one scan of a point from the next. */
export type OpenScene = { point: MarkerPoint; generation: number };

type Road = {
  phase: ScanPhase;
  sweep: SweepRecord | null;
  scene: OpenScene | null;
  report: ScanReport | null;
  /** The point whose sheet is away while it is scanned. */
  hiddenSheetId: string | null;
};
const atRest: Road = { phase: 'idle', sweep: null, scene: null, report: null, hiddenSheetId: null };

/** What only the scene under way needs to know; nothing of it is drawn. */
type SceneNotes = {
  take: 'none' | 'blocked' | 'sent';
  broughtPoint: boolean;
  reportWaits: boolean;
  revealed: ScanAnswer | null;
  charged: ScanAnswer | null;
};
const freshNotes: SceneNotes = {
  take: 'none',
  broughtPoint: false,
  reportWaits: false,
  revealed: null,
  charged: null,
};

const isClean = ({ status, sample }: ScanAnswer) =>
  (status === 'sample' || status === 'card') && sample?.calibrated === true;

/**
 * A scan's way from the player's touch to the report of its answer. Either the sweep scene plays while
 * the request runs, or, with fast scanning, a short sweep on the map itself.
 */
export function useScanRoad(explore: MapExplorationState, fastScan: boolean) {
  const [road, setRoad] = useState(atRest);
  const [refusal, setRefusal] = useState<CtaRefusal | null>(null);
  const reduceMotion = useReduceMotion();
  const now = useRef({ explore, road, reduceMotion });
  now.current = { explore, road, reduceMotion };
  const notes = useRef(freshNotes);
  const generation = useRef(0);
  const scannedId = useRef<string | null>(null);
  const handled = useRef<ScanAnswer | null>(null);
  const heldBadgeUps = useRef<BadgeUp[] | null>(null);
  const latchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const change = useCallback(
    (part: Partial<Road>) => setRoad((road) => ({ ...road, ...part })),
    [],
  );

  const startSweep = useCallback(() => {
    clearTimeout(latchTimer.current);
    change({ phase: 'sweep', sweep: { startedAt: Date.now(), latchedAt: null } });
    hapticScanStart();
    soundScanStart();
  }, [change]);

  /** The pseudo point under the player's feet is always in reach; others by where they are now. */
  const isInRange = useCallback((point: MarkerPoint) => {
    const { coords, activeRelaxedRangeM } = now.current.explore;
    if (point.id === HERE_POINT_ID) return true;
    return coords !== null && livePlaceOf(coords, point, activeRelaxedRangeM).inRange;
  }, []);

  const send = useCallback((point: MarkerPoint): boolean => {
    const { explore } = now.current;
    if (point.id === HERE_POINT_ID) return explore.runScanHere();
    if (explore.selectedId !== point.id) explore.setSelectedId(point.id);
    return explore.runScan(point);
  }, []);

  /** Scans the given point, or the selected one. */
  const startScan = useCallback(
    (given?: MarkerPoint) => {
      const { explore } = now.current;
      const point = given ?? explore.selected;
      if (!point) return;
      const reasonKey = scanBlockedReasonKey({
        fixKnown: explore.fixTrusted && explore.coords !== null,
        inRange: isInRange(point),
        scanPending: explore.scan.isPending,
      });
      if (reasonKey) {
        toastReply(reasonKey);
        change({ hiddenSheetId: null });
        return;
      }
      scannedId.current = point.id;
      if (!scanOpensScene(fastScan)) {
        startSweep();
        send(point);
        return;
      }
      if (point.id !== HERE_POINT_ID && explore.selectedId !== point.id) {
        explore.setSelectedId(point.id);
      }
      notes.current = { ...freshNotes, broughtPoint: given !== undefined };
      explore.clearLastScanResult();
      explore.scan.clearFailure();
      generation.current += 1;
      const scene = { point, generation: generation.current };
      change(point.id === HERE_POINT_ID ? { scene } : { scene, hiddenSheetId: point.id });
    },
    [change, fastScan, isInRange, send, startSweep],
  );

  const leaveScene = useCallback(() => {
    change({ scene: null, hiddenSheetId: null });
    if (notes.current.broughtPoint) now.current.explore.setSelectedId(null);
    notes.current.broughtPoint = false;
  }, [change]);

  /** The scene's first pass, or its end, sends the scan: once. */
  const takeScan = useCallback(() => {
    const { explore, road } = now.current;
    const point = road.scene?.point;
    if (!point) return;
    const known = explore.mapPointsForMapMarkers.find(({ id }) => id === point.id) ?? point;
    const decision = dispatchScanTake(
      { id: point.id, inRange: isInRange(known) },
      {
        fixKnown: explore.fixTrusted && explore.coords !== null,
        scanPending: explore.scan.isPending,
        decided: notes.current.take !== 'none',
      },
    );
    if (decision.kind === 'none') return;
    if (decision.kind === 'blocked') {
      // Nothing will answer this scene, and its message would lie beneath it.
      notes.current.take = 'blocked';
      leaveScene();
      toastReply(decision.reasonKey);
      return;
    }
    if (send(point)) notes.current.take = 'sent';
  }, [isInRange, leaveScene, send]);

  const showReport = useCallback(
    (result: ScanAnswer, part: Partial<Road>) => {
      handled.current = result;
      const findShown = findShownInScene(notes.current.revealed, result);
      const chargeShown = notes.current.charged === result;
      change({ ...part, phase: 'idle', report: { result, findShown, chargeShown } });
      if (result.replayed || !result.badgeUp?.length) return;
      if (posterInReport(result, findShown)) heldBadgeUps.current = result.badgeUp;
      else enqueueBadgeUps(result.badgeUp);
    },
    [change],
  );

  const openReportNow = useCallback(
    (result: ScanAnswer) => {
      clearTimeout(latchTimer.current);
      if (!result.replayed) useCleanReadoutStore.getState().noteScanResult(isClean(result));
      showReport(result, { sweep: null });
    },
    [showReport],
  );

  /** The map's own sweep ends its period, latches for a moment, and the report opens. */
  const latch = useCallback(
    (result: ScanAnswer, sweep: SweepRecord) => {
      const clean = isClean(result);
      useCleanReadoutStore.getState().noteScanResult(clean);
      const open = () => {
        const found = result.status === 'sample' || result.status === 'card';
        if (found) hapticScanSuccess();
        else hapticScanMiss();
        showReport(result, {});
      };
      const strike = () => {
        hapticScanLatch();
        if (clean) soundScanLatchCalibrated();
        else soundScanLatch();
        if (now.current.reduceMotion) return open();
        change({ phase: 'latch', sweep: { ...sweep, latchedAt: Date.now() } });
        latchTimer.current = setTimeout(open, duration.base);
      };
      const hold = latchHoldMs(sweep.startedAt, Date.now(), duration.scanSweep);
      latchTimer.current = setTimeout(strike, hold);
    },
    [change, showReport],
  );

  const closeScene = useCallback(() => {
    const { explore } = now.current;
    if (notes.current.take !== 'sent' || explore.scan.lastFailure) return leaveScene();
    const result = explore.lastScanResult;
    if (result) {
      // The scene stays beneath the report until that is drawn, so that the map does not flash through.
      notes.current.reportWaits = true;
      openReportNow(result);
      return;
    }
    change({ scene: null });
    startSweep();
  }, [change, leaveScene, openReportNow, startSweep]);

  const reportShown = useCallback(() => {
    if (!notes.current.reportWaits) return;
    notes.current.reportWaits = false;
    change({ scene: null });
  }, [change]);

  const closeReport = useCallback(() => {
    change({ scene: null, report: null, sweep: null });
    now.current.explore.clearLastScanResult();
    const badgeUps = heldBadgeUps.current;
    heldBadgeUps.current = null;
    if (badgeUps) enqueueBadgeUps(badgeUps);
  }, [change]);

  const { lastScanResult } = explore;
  useEffect(() => {
    if (road.scene || !lastScanResult || lastScanResult === handled.current) return;
    handled.current = lastScanResult;
    const { phase, sweep } = now.current.road;
    if (lastScanResult.replayed || phase !== 'sweep' || !sweep) openReportNow(lastScanResult);
    else latch(lastScanResult, sweep);
  }, [road.scene, lastScanResult, openReportNow, latch]);

  const { lastFailure } = explore.scan;
  useEffect(() => {
    if (!lastFailure) return setRefusal(null);
    setRefusal(ctaRefusalOf(lastFailure, scannedId.current, Date.now()));
    if (now.current.road.phase === 'idle') return;
    clearTimeout(latchTimer.current);
    change({ phase: 'idle', sweep: null });
    hapticScanMiss();
  }, [lastFailure, change]);

  const until = refusal?.until ?? null;
  useEffect(() => {
    if (until === null) return;
    const timer = setTimeout(() => setRefusal(null), Math.max(0, until - Date.now()));
    return () => clearTimeout(timer);
  }, [until]);

  const sweeping = road.phase === 'sweep' && !reduceMotion;
  useEffect(() => {
    if (!sweeping) return;
    startScanSweepLoop();
    return stopScanSweepLoop;
  }, [sweeping]);

  useEffect(() => {
    preloadScanSounds();
    return () => clearTimeout(latchTimer.current);
  }, []);

  return {
    ...road,
    refusal,
    busy: road.scene !== null || road.report !== null,
    startScan,
    showSheetAgain: useCallback(() => change({ hiddenSheetId: null }), [change]),
    closeReport,
    reportShown,
    scene: road.scene && {
      ...road.scene,
      onFirstPass: takeScan,
      onDone: (take: TakeEnd) => {
        if (takeStruckPoint(take)) takeScan();
      },
      onClose: closeScene,
      onRevealed: (answer: ScanAnswer | null) => {
        notes.current.revealed = answer;
      },
      onChargeShown: (answer: ScanAnswer) => {
        notes.current.charged = answer;
      },
    },
  };
}

export type ScanRoad = ReturnType<typeof useScanRoad>;
