import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import { findShownInScene } from '@/find/reportRules';
import { hapticScanLatch, hapticScanMiss, hapticScanSuccess } from '@/foundation/haptics';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { soundScanLatch, soundScanLatchCalibrated } from '@/foundation/sounds';
import { withdrawToast } from '@/foundation/toastStore';
import { useLocaleStore } from '@/i18n/localeStore';
import { translateNow } from '@/journal/activityLogStore';
import { steadyNow } from '@/platform/clock/clock';
import { latchHoldMs } from '@/scan/mapSweepTiming';
import { scanAction } from '@/scan/scanActions';
import { scanFailureMessage } from '@/scan/scanFailure';
import { useScanRequest } from '@/scan/scanRequestStore';
import { onPlayerChange } from '@/session/sessionStore';
import { duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { changeScanRun, endScanRun, type ScanRun, type SweepRecord, scanRun } from './scanRunStore';
import { hideSheetOf, setSelectedId } from './selectionStore';

let latchTimer: ReturnType<typeof setTimeout> | undefined;

export const stopLatch = (): void => clearTimeout(latchTimer);

const found = ({ status }: ScanAnswer) => status === 'sample' || status === 'card';
const isClean = (answer: ScanAnswer) => found(answer) && answer.sample?.calibrated === true;
const noteClean = (clean: boolean) => useCleanReadoutStore.getState().noteScanResult(clean);

function showReport(result: ScanAnswer, part: Partial<ScanRun> = {}): void {
  const { scene } = scanRun();
  const findShown = findShownInScene(scene?.revealed ?? null, result);
  const chargeShown = scene?.charged === result;
  const report = { result, findShown, chargeShown };
  changeScanRun({ ...part, phase: 'idle', awaited: null, handled: result, report });
  if (!result.replayed) enqueueBadgeUps(result.badgeUp);
}

/** A scene stays beneath the report until that is drawn, or the map would flash through. */
export function openReportNow(result: ScanAnswer): void {
  stopLatch();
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
    changeScanRun({ phase: 'latch', sweep: { ...sweep, latchedAt: steadyNow() } });
    latchTimer = setTimeout(open, duration.base);
  };
  latchTimer = setTimeout(strike, latchHoldMs(sweep.startedAt, steadyNow(), duration.scanSweep));
}

/** Takes a scan from its answer to its report. */
export function reportScan(result: ScanAnswer) {
  const { handled, phase, sweep } = scanRun();
  if (result === handled) return;
  changeScanRun({ handled: result });
  if (result.replayed || phase !== 'sweep' || !sweep) openReportNow(result);
  else latch(result, sweep);
}

/** Shows what a scan has brought whose answer was lost at first. */
export function openLateReport(): void {
  const [answer, ...late] = scanRun().late;
  if (!answer) return;
  changeScanRun({ lastScanResult: answer, late });
  withdrawFailure();
  openReportNow(answer);
}

/** "Try again" is no longer true once the answer is there, and would lie over its report. */
export function withdrawFailure(): void {
  const { lastFailure } = useScanRequest.getState();
  if (!lastFailure) return;
  withdrawToast(translateNow(scanFailureMessage(lastFailure, useLocaleStore.getState().lang)));
}

/** Takes the report away, and leaves the map as it is. */
export function dismissReport(): void {
  const { report } = scanRun();
  if (report) scanAction.reportSeen(report.result);
  changeScanRun({ lastScanResult: null, report: null });
}

export function closeReport(): void {
  dismissReport();
  endScanRun();
  // The map shows the next step now, not the point that was just read.
  setSelectedId(null);
  hideSheetOf(null);
}

/** The report covers the screen. */
export function reportShown(): void {
  const { report } = scanRun();
  if (!report) return;
  changeScanRun({ scene: null });
  // From then on the player may leave it, and has seen it also when the app is closed instead.
  setTimeout(() => {
    if (scanRun().report === report) scanAction.reportSeen(report.result);
  }, reveal.findKeysFromMs.first);
}

// A scan under way ends with its player, without an answer and without a failure.
onPlayerChange(stopLatch);
