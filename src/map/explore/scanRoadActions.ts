import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import { findShownInScene } from '@/find/reportRules';
import {
  hapticScanLatch,
  hapticScanMiss,
  hapticScanStart,
  hapticScanSuccess,
} from '@/foundation/haptics';
import { soundScanLatch, soundScanLatchCalibrated, soundScanStart } from '@/foundation/sounds';
import { toastReply } from '@/journal/activityLogActions';
import { HERE_POINT_ID } from '@/points/mainButton';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { latchHoldMs } from '@/scan/mapSweepTiming';
import {
  dispatchScanTake,
  scanBlockedReasonKey,
  scanOpensScene,
  type TakeEnd,
  takeStruckPoint,
} from '@/scan/scanGate';
import { duration } from '@/tokens/layout';
import type { MapExplorationState } from './useMapExploration';

export type ScanPhase = 'idle' | 'sweep' | 'latch';
/** The map's own sweep over the point that is scanned. */
export type SweepRecord = { point: MarkerPoint; startedAt: number; latchedAt: number | null };
export type ScanReport = { result: ScanAnswer; findShown: boolean; chargeShown: boolean };
/** The scene in which a scan is played; its generation tells one scan of a point from the next. */
type OpenScene = { point: MarkerPoint; generation: number };

/** What the map tab draws of a scan. */
export type ScanRoadView = {
  phase: ScanPhase;
  sweep: SweepRecord | null;
  scene: OpenScene | null;
  report: ScanReport | null;
  /** The point whose sheet is away while it is scanned. */
  hiddenSheetId: string | null;
};

export const roadAtRest: ScanRoadView = {
  phase: 'idle',
  sweep: null,
  scene: null,
  report: null,
  hiddenSheetId: null,
};

export type RoadExploration = Pick<
  MapExplorationState,
  | 'coords'
  | 'fixTrusted'
  | 'activeRelaxedRangeM'
  | 'mapPointsForMapMarkers'
  | 'selected'
  | 'setSelectedId'
  | 'runScan'
  | 'runScanHere'
  | 'lastScanResult'
  | 'clearLastScanResult'
> & { scan: Pick<MapExplorationState['scan'], 'isPending' | 'lastFailure' | 'clearFailure'> };

/** The map tab as it is at this moment. */
type Now = {
  explore: RoadExploration;
  view: ScanRoadView;
  reduceMotion: boolean;
  fastScan: boolean;
};

/** What only the scene under way needs to know; nothing of it is drawn. */
type SceneNotes = {
  take: 'none' | 'blocked' | 'sent';
  reportWaits: boolean;
  revealed: ScanAnswer | null;
  charged: ScanAnswer | null;
};
const freshNotes: SceneNotes = {
  take: 'none',
  reportWaits: false,
  revealed: null,
  charged: null,
};

const found = ({ status }: ScanAnswer) => status === 'sample' || status === 'card';
const isClean = (answer: ScanAnswer) => found(answer) && answer.sample?.calibrated === true;
const noteClean = (clean: boolean) => useCleanReadoutStore.getState().noteScanResult(clean);

/**
 * A scan's way from the player's touch to the report of its answer. Either the sweep scene plays while
 * the request runs, or, with fast scanning, a short sweep on the map itself.
 */
export function createScanRoad(now: () => Now, change: (part: Partial<ScanRoadView>) => void) {
  let notes = freshNotes;
  let generation = 0;
  let scannedId: string | null = null;
  /** The scan came with its point, rather than from the sheet of the selected one. */
  let broughtPoint = false;
  /** The last answer that became a report. Answers are told apart by identity. */
  let handled: ScanAnswer | null = null;
  let latchTimer: ReturnType<typeof setTimeout> | undefined;

  const startSweep = (point: MarkerPoint) => {
    clearTimeout(latchTimer);
    change({ phase: 'sweep', sweep: { point, startedAt: Date.now(), latchedAt: null } });
    hapticScanStart();
    soundScanStart();
  };

  const readiness = (point: MarkerPoint) => {
    const { explore } = now();
    const { coords, activeRelaxedRangeM } = explore;
    // The pseudo point under the player's feet is always in reach.
    const here = point.id === HERE_POINT_ID;
    return {
      fixKnown: explore.fixTrusted && coords !== null,
      inRange: here || (coords !== null && livePlaceOf(coords, point, activeRelaxedRangeM).inRange),
      scanPending: explore.scan.isPending,
    };
  };

  const send = (point: MarkerPoint): boolean => {
    const { explore } = now();
    if (point.id === HERE_POINT_ID) return explore.runScanHere();
    explore.setSelectedId(point.id);
    return explore.runScan(point);
  };

  const openScene = (point: MarkerPoint) => {
    const { explore } = now();
    if (point.id !== HERE_POINT_ID) explore.setSelectedId(point.id);
    notes = freshNotes;
    explore.clearLastScanResult();
    explore.scan.clearFailure();
    generation += 1;
    const scene = { point, generation };
    change(point.id === HERE_POINT_ID ? { scene } : { scene, hiddenSheetId: point.id });
  };

  /** After a scan that came to nothing the map is as it was before. */
  const putBack = () => {
    clearTimeout(latchTimer);
    change(roadAtRest);
    if (broughtPoint) now().explore.setSelectedId(null);
  };

  const showReport = (result: ScanAnswer, part: Partial<ScanRoadView>) => {
    handled = result;
    const findShown = findShownInScene(notes.revealed, result);
    const chargeShown = notes.charged === result;
    change({ ...part, phase: 'idle', report: { result, findShown, chargeShown } });
    if (!result.replayed) enqueueBadgeUps(result.badgeUp);
  };

  const openReportNow = (result: ScanAnswer) => {
    clearTimeout(latchTimer);
    if (!result.replayed) noteClean(isClean(result));
    showReport(result, { sweep: null });
  };

  /** The map's own sweep ends its period and latches for a moment; then the report opens. */
  const latch = (result: ScanAnswer, sweep: SweepRecord) => {
    const clean = isClean(result);
    noteClean(clean);
    const open = () => {
      if (found(result)) hapticScanSuccess();
      else hapticScanMiss();
      showReport(result, {});
    };
    const strike = () => {
      hapticScanLatch();
      if (clean) soundScanLatchCalibrated();
      else soundScanLatch();
      if (now().reduceMotion) return open();
      change({ phase: 'latch', sweep: { ...sweep, latchedAt: Date.now() } });
      latchTimer = setTimeout(open, duration.base);
    };
    latchTimer = setTimeout(strike, latchHoldMs(sweep.startedAt, Date.now(), duration.scanSweep));
  };

  /** The scene's first pass, or its end, sends the scan: once. */
  const takeScan = () => {
    const { explore, view } = now();
    const point = view.scene?.point;
    if (!point) return;
    const held = explore.mapPointsForMapMarkers.find(({ id }) => id === point.id) ?? point;
    const { inRange, ...context } = readiness(held);
    const decided = notes.take !== 'none';
    const decision = dispatchScanTake({ id: point.id, inRange }, { ...context, decided });
    if (decision.kind === 'blocked') {
      // Nothing will answer this scene, and the message would lie beneath it.
      notes = { ...notes, take: 'blocked' };
      putBack();
      toastReply(decision.reasonKey);
    } else if (decision.kind === 'scan' && send(point)) {
      notes = { ...notes, take: 'sent' };
    }
  };

  return {
    /** The point of the last scan that was started. */
    scannedId: () => scannedId,

    /** Scans the given point, or the selected one. */
    startScan: (given?: MarkerPoint) => {
      const { explore, fastScan } = now();
      const point = given ?? explore.selected;
      if (!point) return;
      const reasonKey = scanBlockedReasonKey(readiness(point));
      if (reasonKey) {
        toastReply(reasonKey);
        change({ hiddenSheetId: null });
        return;
      }
      scannedId = point.id;
      broughtPoint = given !== undefined;
      if (scanOpensScene(fastScan)) return openScene(point);
      if (!send(point)) return;
      // A scan from the main button opens no sheet; one from a sheet keeps it, with its readout.
      if (given) change({ hiddenSheetId: point.id });
      startSweep(point);
    },

    answered: (result: ScanAnswer) => {
      if (result === handled) return;
      handled = result;
      const { phase, sweep } = now().view;
      if (result.replayed || phase !== 'sweep' || !sweep) openReportNow(result);
      else latch(result, sweep);
    },

    failed: () => {
      if (now().view.phase === 'idle') return;
      putBack();
      hapticScanMiss();
    },

    closeReport: () => {
      change(roadAtRest);
      // The map shows the next step now, not the point that was just read.
      now().explore.setSelectedId(null);
      now().explore.clearLastScanResult();
    },

    reportShown: () => {
      if (notes.reportWaits) change({ scene: null });
      notes = { ...notes, reportWaits: false };
    },

    showSheetAgain: () => change({ hiddenSheetId: null }),

    /** A scan under way ends with its player, without an answer and without a failure. */
    forget: () => {
      clearTimeout(latchTimer);
      change(roadAtRest);
    },

    scene: {
      onFirstPass: takeScan,
      onDone: (take: TakeEnd) => {
        if (takeStruckPoint(take)) takeScan();
      },
      onRevealed: (answer: ScanAnswer | null) => {
        notes = { ...notes, revealed: answer };
      },
      onChargeShown: (answer: ScanAnswer) => {
        notes = { ...notes, charged: answer };
      },
      onClose: () => {
        const { explore, view } = now();
        const { lastScanResult, scan } = explore;
        if (!view.scene || notes.take !== 'sent' || scan.lastFailure) return putBack();
        if (lastScanResult) {
          // The scene stays beneath the report until that is drawn, or the map would flash through.
          notes = { ...notes, reportWaits: true };
          return openReportNow(lastScanResult);
        }
        change({ scene: null });
        startSweep(view.scene.point);
      },
    },
  };
}
