import { useFastScanStore } from '@/api/stores/fastScanStore';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { endShownCoach } from '@/coach/coachStore';
import type { ScanAnswer } from '@/contract/scan';
import { hapticScanMiss, hapticScanStart } from '@/foundation/haptics';
import { soundScanStart } from '@/foundation/sounds';
import { toastReply } from '@/journal/activityLogActions';
import { HERE_POINT_ID } from '@/points/mainButton';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { usePlayerPlace } from '@/position/playerPlaceStore';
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
import { sendScan, takeScanAnswer, takeScanFailure } from './mapScanActions';
import { markerPoint } from './markerPointsStore';
import {
  forgetLastScene,
  openReportOverScene,
  reportScan,
  sceneShows,
  stopLatch,
} from './scanReportActions';
import { type ScanRun, useScanRun } from './scanRunStore';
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

/** Whether the open scene has sent its scan, or may not. */
let take: 'none' | 'blocked' | 'sent' = 'none';
let generation = 0;
let scannedId: string | null = null;
/** The scan came with its point, rather than from the sheet of the selected one. */
let broughtPoint = false;

const now = () => useScanRun.getState();
const change = (part: Partial<ScanRun>) => useScanRun.setState(part);

function startSweep(point: MarkerPoint): void {
  stopLatch();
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
  take = 'none';
  forgetLastScene();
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
  // Whoever scans a point has walked to it.
  if (point.id !== HERE_POINT_ID) endShownCoach('walk');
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
  stopLatch();
  change({ phase: 'idle', sweep: null, scene: null, report: null });
  hideSheetOf(null);
  if (broughtPoint) setSelectedId(null);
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
    if (!now().scene) reportScan(answer);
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

/** The scene's first pass, or its end, sends the scan: once. */
function takeScan(): void {
  const point = now().scene?.point;
  if (!point) return;
  const { inRange, ...context } = readiness(markerPoint(point.id) ?? point);
  const decided = take !== 'none';
  const decision = dispatchScanTake({ id: point.id, inRange }, { ...context, decided });
  if (decision.kind === 'blocked') {
    // Nothing will answer this scene, and the message would lie beneath it.
    take = 'blocked';
    putBack();
    toastReply(decision.reasonKey);
  } else if (decision.kind === 'scan' && send(point)) {
    take = 'sent';
  }
}

/** What the sweep scene reports. The map tab draws one while `useScanRun` holds a `scene`. */
export const scanScene = {
  onFirstPass: takeScan,
  onDone: (end: TakeEnd): void => {
    if (takeStruckPoint(end)) takeScan();
  },
  ...sceneShows,
  onClose: () => {
    const { scene, lastScanResult } = now();
    const { lastFailure } = useScanRequest.getState();
    if (!scene || take !== 'sent' || lastFailure) return putBack();
    if (lastScanResult) return openReportOverScene(lastScanResult);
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
