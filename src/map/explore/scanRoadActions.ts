import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import { findShownInScene } from '@/find/reportRules';
import {
  hapticScanLatch,
  hapticScanMiss,
  hapticScanStart,
  hapticScanSuccess,
} from '@/foundation/haptics';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { soundScanLatch, soundScanLatchCalibrated, soundScanStart } from '@/foundation/sounds';
import { toastReply } from '@/journal/activityLogActions';
import { HERE_POINT_ID } from '@/points/mainButton';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { latchHoldMs } from '@/scan/mapSweepTiming';
import { scanAction } from '@/scan/scanActions';
import type { ScanFailure } from '@/scan/scanFailure';
import {
  dispatchScanTake,
  scanBlockedReasonKey,
  scanOpensScene,
  type TakeEnd,
  takeStruckPoint,
} from '@/scan/scanGate';
import { useScanRequest } from '@/scan/scanRequestStore';
import { onPlayerChange } from '@/session/sessionStore';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { ctaRefusalOf } from './ctaRefusal';
import { sendScan, takeScanAnswer, takeScanFailure } from './mapScanActions';
import { markerPoint } from './markerPointsStore';
import { type ScanRun, type SweepRecord, scanRunAtRest, useScanRun } from './scanRunStore';
import { hideSheetOf, setSelectedId, useSelectedPoint } from './selectionStore';

/**
 * A scan's way from the player's touch to the report of its answer. Either the sweep scene plays while
 * the request runs, or, with fast scanning, a short sweep on the map itself.
 */

let sceneDrawers = 0;

/** Whoever draws scenes says so for as long as it is there. */
export function offerScenes(): () => void {
  sceneDrawers += 1;
  return () => {
    sceneDrawers -= 1;
  };
}

const fastScan = () => sceneDrawers === 0 || useFastScanStore.getState().enabled;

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

let notes = freshNotes;
let generation = 0;
let scannedId: string | null = null;
/** The scan came with its point, rather than from the sheet of the selected one. */
let broughtPoint = false;
/** The last answer that became a report. Answers are told apart by identity. */
let handled: ScanAnswer | null = null;
let latchTimer: ReturnType<typeof setTimeout> | undefined;

const now = () => useScanRun.getState();
const change = (part: Partial<ScanRun>) => useScanRun.setState(part);

function startSweep(point: MarkerPoint): void {
  clearTimeout(latchTimer);
  change({ phase: 'sweep', sweep: { point, startedAt: Date.now(), latchedAt: null } });
  hapticScanStart();
  soundScanStart();
}

function readiness(point: MarkerPoint) {
  const { coords, trusted } = usePlayerPlace.getState();
  const rangeM = relaxedRangeM(useRelaxedRangeStore.getState());
  // The pseudo point under the player's feet is always in reach.
  const here = point.id === HERE_POINT_ID;
  return {
    fixKnown: trusted && coords !== null,
    inRange: here || (coords !== null && livePlaceOf(coords, point, rangeM).inRange),
    scanPending: useScanRequest.getState().isPending,
  };
}

function send(point: MarkerPoint): boolean {
  if (point.id === HERE_POINT_ID) return sendScan(null);
  setSelectedId(point.id);
  return sendScan(point);
}

function openScene(point: MarkerPoint): void {
  if (point.id !== HERE_POINT_ID) {
    setSelectedId(point.id);
    hideSheetOf(point.id);
  }
  notes = freshNotes;
  scanAction.clearFailure();
  generation += 1;
  change({ lastScanResult: null, scene: { point, generation } });
}

/** Scans the given point, or the selected one. */
export function startScan(given?: MarkerPoint) {
  const point = given ?? useSelectedPoint.getState();
  if (!point) return;
  const reasonKey = scanBlockedReasonKey(readiness(point));
  if (reasonKey) {
    toastReply(reasonKey);
    return hideSheetOf(null);
  }
  scannedId = point.id;
  broughtPoint = given !== undefined;
  if (scanOpensScene(fastScan())) return openScene(point);
  if (!send(point)) return;
  // A scan from the main button opens no sheet; one from a sheet keeps it, with its readout.
  if (given) hideSheetOf(point.id);
  startSweep(point);
}

/** After a scan that came to nothing the map is as it was before. */
function putBack(): void {
  clearTimeout(latchTimer);
  change({ phase: 'idle', sweep: null, scene: null, report: null });
  hideSheetOf(null);
  if (broughtPoint) setSelectedId(null);
}

const found = ({ status }: ScanAnswer) => status === 'sample' || status === 'card';
const isClean = (answer: ScanAnswer) => found(answer) && answer.sample?.calibrated === true;
const noteClean = (clean: boolean) => useCleanReadoutStore.getState().noteScanResult(clean);

function showReport(result: ScanAnswer, part: Partial<ScanRun> = {}): void {
  handled = result;
  const findShown = findShownInScene(notes.revealed, result);
  const chargeShown = notes.charged === result;
  change({ ...part, phase: 'idle', report: { result, findShown, chargeShown } });
  if (!result.replayed) enqueueBadgeUps(result.badgeUp);
}

function openReportNow(result: ScanAnswer): void {
  clearTimeout(latchTimer);
  if (!result.replayed) noteClean(isClean(result));
  showReport(result, { sweep: null });
}

/** The map's own sweep ends its period and latches for a moment; then the report opens. */
function latch(result: ScanAnswer, sweep: SweepRecord): void {
  const clean = isClean(result);
  noteClean(clean);
  const open = () => {
    if (found(result)) hapticScanSuccess();
    else hapticScanMiss();
    showReport(result);
  };
  const strike = () => {
    hapticScanLatch();
    if (clean) soundScanLatchCalibrated();
    else soundScanLatch();
    if (isMotionReduced()) return open();
    change({ phase: 'latch', sweep: { ...sweep, latchedAt: Date.now() } });
    latchTimer = setTimeout(open, duration.base);
  };
  latchTimer = setTimeout(strike, latchHoldMs(sweep.startedAt, Date.now(), duration.scanSweep));
}

function answered(result: ScanAnswer) {
  if (result === handled) return;
  handled = result;
  const { phase, sweep } = now();
  if (result.replayed || phase !== 'sweep' || !sweep) openReportNow(result);
  else latch(result, sweep);
}

/** What comes of each scan that was sent. */
export const scanOutcome = {
  onResult: (answer: ScanAnswer, awaited: boolean): void => {
    const late = now().late.filter((other) => other !== answer);
    if (awaited) change({ lastScanResult: answer, late });
    else change({ late: [...late, answer] });
    takeScanAnswer(answer);
    if (!awaited) return;
    // A scene hands its answer over when it closes.
    if (!now().scene) answered(answer);
  },
  onFailure: (failure: ScanFailure): void => {
    const { phase } = now();
    if (phase !== 'idle') {
      putBack();
      hapticScanMiss();
    }
    // The main button explains a distance by itself; a scan from the sheet has no button in view.
    takeScanFailure(failure, { buttonExplains: broughtPoint });
  },
};

/** Shows what a scan has brought whose answer was lost at first. */
export function openLateReport(): void {
  const [answer, ...late] = now().late;
  if (!answer) return;
  change({ lastScanResult: answer, late });
  openReportNow(answer);
}

/** Takes the report away, and leaves the map as it is. */
export function dismissReport(): void {
  const { report } = now();
  if (report) scanAction.reportSeen(report.result);
  change({ lastScanResult: null, report: null });
}

export function closeReport(): void {
  dismissReport();
  change({ ...scanRunAtRest, late: now().late });
  // The map shows the next step now, not the point that was just read.
  setSelectedId(null);
  hideSheetOf(null);
}

/** The report covers the screen. */
export function reportShown(): void {
  if (notes.reportWaits) change({ scene: null });
  notes = { ...notes, reportWaits: false };
  const { report } = now();
  // From then on the player may leave it, and has seen it also when the app is closed instead.
  setTimeout(() => {
    if (report && now().report === report) scanAction.reportSeen(report.result);
  }, reveal.findKeysFromMs.first);
}

/** The scene's first pass, or its end, sends the scan: once. */
function takeScan(): void {
  const point = now().scene?.point;
  if (!point) return;
  const { inRange, ...context } = readiness(markerPoint(point.id) ?? point);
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
}

/** What the sweep scene reports. The map tab draws one while `useScanRun` holds a `scene`. */
export const scanScene = {
  onFirstPass: takeScan,
  onDone: (take: TakeEnd): void => {
    if (takeStruckPoint(take)) takeScan();
  },
  onRevealed: (answer: ScanAnswer | null): void => {
    notes = { ...notes, revealed: answer };
  },
  onChargeShown: (answer: ScanAnswer): void => {
    notes = { ...notes, charged: answer };
  },
  onClose: () => {
    const { scene, lastScanResult } = now();
    const { lastFailure } = useScanRequest.getState();
    if (!scene || notes.take !== 'sent' || lastFailure) return putBack();
    if (lastScanResult) {
      // The scene stays beneath the report until that is drawn, or the map would flash through.
      notes = { ...notes, reportWaits: true };
      return openReportNow(lastScanResult);
    }
    change({ scene: null });
    startSweep(scene.point);
  },
};

let refusalTimer: ReturnType<typeof setTimeout> | undefined;

/** The main button explains a refusal until its time is over or another scan begins. */
useScanRequest.subscribe(({ lastFailure }, before) => {
  if (lastFailure === before.lastFailure) return;
  clearTimeout(refusalTimer);
  const refusal = lastFailure && ctaRefusalOf(lastFailure, scannedId, Date.now());
  change({ refusal });
  const until = refusal?.until ?? null;
  if (until === null) return;
  refusalTimer = setTimeout(() => change({ refusal: null }), Math.max(0, until - Date.now()));
});

// A scan under way ends with its player, without an answer and without a failure.
onPlayerChange(() => clearTimeout(latchTimer));
