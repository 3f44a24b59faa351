import { serverNowMs } from '@/api/serverClock';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { endShownCoach } from '@/coach/coachStore';
import type { ScanAnswer } from '@/contract/scan';
import { hapticScanMiss, hapticScanStart } from '@/foundation/haptics';
import { soundScanStart } from '@/foundation/sounds';
import { toastReply } from '@/journal/activityLogActions';
import { monotonicNow } from '@/platform/clock/clock';
import { HERE_POINT_ID } from '@/points/mainButton';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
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
import { ctaRefusalOf } from './ctaRefusal';
import { sendScan, takeScanAnswer, takeScanFailure, withdrawFailure } from './mapScanActions';
import { markerPoint } from './markerPointsStore';
import { openReportNow, reportScan, stopLatch } from './scanReportActions';
import { changeScanRun, endScanRun, isScanning, noteScene, scanRun } from './scanRunStore';
import { hideSheetOf, setSelectedId, useSelectedPoint } from './selectionStore';

/**
 * A scan from the player's touch to its report. While the request is pending, the sweep scene
 * plays, or with fast scanning a short sweep on the map.
 */

let sceneDrawers = 0;

/** Registers a component that renders scenes. Returns a function that unregisters it. */
export function offerScenes(): () => void {
  sceneDrawers += 1;
  return () => {
    sceneDrawers -= 1;
  };
}

const fastScan = () => sceneDrawers === 0 || useFastScanStore.getState().enabled;

function startSweep(point: MarkerPoint): void {
  stopLatch();
  changeScanRun({ phase: 'sweep', sweep: { point, startedAt: monotonicNow(), latchedAt: null } });
  hapticScanStart();
  soundScanStart();
}

function readiness(point: MarkerPoint) {
  const { coords, trusted } = usePlayerPosition.getState();
  const rangeM = relaxedRangeM(useRelaxedRangeStore.getState());
  // The pseudo point underfoot is always in range.
  const here = point.id === HERE_POINT_ID;
  return {
    fixKnown: trusted && coords !== null,
    inRange: here || (coords !== null && livePlaceOf(coords, point, rangeM).inRange),
    scanPending: useScanRequest.getState().isPending,
  };
}

function send(point: MarkerPoint): boolean {
  const isHere = point.id === HERE_POINT_ID;
  if (!isHere) setSelectedId(point.id);
  const awaitedKey = sendScan(isHere ? null : point);
  if (awaitedKey !== null) changeScanRun({ awaitedKey });
  return awaitedKey !== null;
}

function openScene(point: MarkerPoint): void {
  if (point.id !== HERE_POINT_ID) {
    setSelectedId(point.id);
    hideSheetOf(point.id);
  }
  scanAction.clearFailure();
  const scene = { point, openedAt: monotonicNow(), isTaken: false, revealed: null, charged: null };
  changeScanRun({ lastScanResult: null, scene });
}

export function startScan(given?: MarkerPoint) {
  const point = given ?? useSelectedPoint.getState();
  if (!point) return;
  const reasonKey = scanBlockedReasonKey(readiness(point));
  if (reasonKey) {
    toastReply(reasonKey);
    return hideSheetOf(null);
  }
  // The player has reached a point, so the coach mark about walking is no longer needed.
  if (point.id !== HERE_POINT_ID) endShownCoach('walk');
  const isBrought = given !== undefined;
  if (scanOpensScene(fastScan())) {
    openScene(point);
  } else if (send(point)) {
    // The main button scans without a sheet. A scan from the sheet keeps it open to show the
    // result.
    if (isBrought) hideSheetOf(point.id);
    startSweep(point);
  } else return;
  changeScanRun({ scanned: { pointId: point.id, isBrought } });
}

/** Restores the map after a scan without a result. */
function putBack(): void {
  const { scanned, refusal } = scanRun();
  stopLatch();
  endScanRun({ refusal });
  hideSheetOf(null);
  if (scanned?.isBrought) setSelectedId(null);
}

/** Handles the outcome of each request. `key` is its idempotency key. */
export const scanOutcome = {
  onResult: (answer: ScanAnswer, key: string): void => {
    const { awaitedKey, late, scene } = scanRun();
    const others = late.filter((other) => other !== answer);
    if (key !== awaitedKey) {
      changeScanRun({ late: [...others, answer] });
      takeScanAnswer(answer);
      return;
    }
    // The request may have been reported as failed while its scene was still playing.
    withdrawFailure();
    scanAction.clearFailure();
    changeScanRun({ lastScanResult: answer, late: others });
    takeScanAnswer(answer);
    // An open scene shows the report when it closes.
    if (!scene) reportScan(answer);
  },
  onFailure: (failure: ScanFailure): void => {
    const { phase, scanned } = scanRun();
    if (phase !== 'idle') {
      putBack();
      hapticScanMiss();
    }
    // The main button shows the distance error itself, but it is hidden while a sheet is open.
    takeScanFailure(failure, { buttonExplains: scanned?.isBrought });
  },
};

/** Sends the scan once: on the scene's first pass, or when the scene ends. */
function takeScan(): void {
  const { scene } = scanRun();
  if (!scene) return;
  const { point, isTaken } = scene;
  const { inRange, ...context } = readiness(markerPoint(point.id) ?? point);
  const decision = dispatchScanTake({ id: point.id, inRange }, { ...context, decided: isTaken });
  if (decision.kind === 'blocked') {
    // Close the scene: it would wait forever, and would cover the toast.
    putBack();
    toastReply(decision.reasonKey);
  } else if (decision.kind === 'scan' && send(point)) {
    noteScene({ isTaken: true });
  }
}

/** Callbacks of the sweep scene. The map tab renders a scene while `useScanRun` holds one. */
export const scanScene = {
  onFirstPass: takeScan,
  onDone: (end: TakeEnd): void => {
    if (takeStruckPoint(end)) takeScan();
  },
  onRevealed: (revealed: ScanAnswer | null): void => noteScene({ revealed }),
  onChargeShown: (charged: ScanAnswer): void => noteScene({ charged }),
  onClose: () => {
    const { scene, lastScanResult } = scanRun();
    // When Android recreates the activity, the old and the new map both show and close the scene.
    if (!scene && isScanning(scanRun())) return;
    const { lastFailure } = useScanRequest.getState();
    if (!scene?.isTaken || lastFailure) return putBack();
    if (lastScanResult) return openReportNow(lastScanResult);
    changeScanRun({ scene: null });
    startSweep(scene.point);
  },
};

let refusalTimer: ReturnType<typeof setTimeout> | undefined;

/** The main button explains a failed scan until the wait is over or another scan begins. */
useScanRequest.subscribe(({ lastFailure }, before) => {
  if (lastFailure === before.lastFailure) return;
  clearTimeout(refusalTimer);
  const pointId = scanRun().scanned?.pointId ?? null;
  const refusal = lastFailure && ctaRefusalOf(lastFailure, pointId, monotonicNow(), serverNowMs());
  changeScanRun({ refusal });
  const until = refusal?.until ?? null;
  if (until === null) return;
  refusalTimer = setTimeout(
    () => changeScanRun({ refusal: null }),
    Math.max(0, until - monotonicNow()),
  );
});
