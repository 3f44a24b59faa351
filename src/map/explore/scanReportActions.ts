import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import { findShownInScene } from '@/find/reportRules';
import { hapticScanLatch, hapticScanMiss, hapticScanSuccess } from '@/foundation/haptics';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { soundScanLatch, soundScanLatchCalibrated } from '@/foundation/sounds';
import { monotonicNow } from '@/platform/clock/clock';
import { latchHoldMs } from '@/scan/mapSweepTiming';
import { scanAction } from '@/scan/scanActions';
import { isClean, isFind } from '@/scan/scanNewsActions';
import { onPlayerChange } from '@/session/sessionStore';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { withdrawFailure } from './mapScanActions';
import { changeScanRun, endScanRun, type ScanRun, type SweepRecord, scanRun } from './scanRunStore';
import { hideSheetOf, setSelectedId, useMapSelection } from './selectionStore';

let latchTimer: ReturnType<typeof setTimeout> | undefined;

export const stopLatch = (): void => clearTimeout(latchTimer);

function showReport(result: ScanAnswer, part: Partial<ScanRun> = {}): void {
  const { scene } = scanRun();
  const findShown = findShownInScene(scene?.revealed ?? null, result);
  const chargeShown = scene?.charged === result;
  const report = { result, findShown, chargeShown };
  changeScanRun({ ...part, phase: 'idle', awaitedKey: null, handled: result, report });
  if (!result.replayed) enqueueBadgeUps(result.badgeUp);
}

/**
 * Opens the report. An open scene stays mounted until the report covers it, or the map would flash
 * in between.
 */
export function openReportNow(result: ScanAnswer): void {
  stopLatch();
  showReport(result, { sweep: null });
}

/** Lets the map's sweep finish its period and latch briefly, then opens the report. */
function latch(result: ScanAnswer, sweep: SweepRecord): void {
  const open = () => {
    if (isFind(result)) hapticScanSuccess();
    else hapticScanMiss();
    showReport(result);
  };
  const strike = () => {
    hapticScanLatch();
    if (isClean(result)) soundScanLatchCalibrated();
    else soundScanLatch();
    if (isMotionReduced()) return open();
    changeScanRun({ phase: 'latch', sweep: { ...sweep, latchedAt: monotonicNow() } });
    latchTimer = setTimeout(open, duration.base);
  };
  latchTimer = setTimeout(strike, latchHoldMs(sweep.startedAt, monotonicNow(), duration.scanSweep));
}

/** Shows the result of a scan: at once, or after the latch of the map's sweep. */
export function reportScan(result: ScanAnswer) {
  const { handled, phase, sweep } = scanRun();
  if (result === handled) return;
  changeScanRun({ handled: result });
  if (result.replayed || phase !== 'sweep' || !sweep) openReportNow(result);
  else latch(result, sweep);
}

/** Shows the result of a scan whose response was lost at first. */
export function openLateReport(): void {
  const [answer, ...late] = scanRun().late;
  if (!answer) return;
  changeScanRun({ lastScanResult: answer, late });
  withdrawFailure();
  openReportNow(answer);
}

/** Closes the report and leaves the map as it is. */
export function dismissReport(): void {
  const { report } = scanRun();
  if (report) scanAction.reportSeen(report.result);
  changeScanRun({ lastScanResult: null, report: null });
}

export function closeReport(): void {
  const { scanned, report } = scanRun();
  const pointId = scanned?.pointId ?? report?.result.site?.mapPointId;
  dismissReport();
  endScanRun();
  // Deselect the scanned point, so that the map offers the next step. The player may have selected
  // another one before a late report.
  if (useMapSelection.getState().selectedId === pointId) setSelectedId(null);
  hideSheetOf(null);
}

/** Called when the report covers the screen. */
export function reportShown(): void {
  const { report } = scanRun();
  if (!report) return;
  changeScanRun({ scene: null });
  // From this time on the player can close the report. Mark it as seen, in case the app is closed
  // instead.
  setTimeout(() => {
    if (scanRun().report === report) scanAction.reportSeen(report.result);
  }, reveal.findKeysFromMs.first);
}

// A change of player ends a pending scan without a result or an error.
onPlayerChange(stopLatch);
