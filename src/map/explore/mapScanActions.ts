import { applyResponse } from '@/api/applyResponse';
import type { ScanAnswer } from '@/contract/scan';
import { withdrawToast } from '@/foundation/toastStore';
import { fixSignals } from '@/points/fix';
import { type MarkerPoint, pointRevived } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { scanAction } from '@/scan/scanActions';
import type { ScanFailure } from '@/scan/scanFailure';
import { showFailure } from './failureActions';
import { mapPointsLoader } from './mapPointsActions';
import { noteScanned, patchScannedPoint, useMapPoints } from './mapPointsStore';
import { showFirstFlag } from './mapRequestsStore';
import { markerPoint } from './markerPointsStore';
import { setSelectedId } from './selectionStore';
import { scanNeedsMapRefetch, useSiteReadings } from './siteReadingsStore';

/**
 * Scans the point, or the ground underfoot if null. Returns the idempotency key of the request, or
 * null if none was sent.
 */
export function sendScan(point: MarkerPoint | null): string | null {
  const { coords, fixMeta, trusted } = usePlayerPosition.getState();
  return coords && trusted ? scanAction.run(point, coords, fixSignals(fixMeta)) : null;
}

export function takeScanAnswer(answer: ScanAnswer): void {
  const { status, firstFinder, site } = answer;
  const pointId = site?.mapPointId ?? null;
  const point = markerPoint(pointId);
  const wasRevived = point !== null && pointRevived(point);
  applyResponse({
    first: noteScanned,
    reading: () => useSiteReadings.getState().rememberScan(answer),
    point: () => pointId && patchScannedPoint(pointId, answer),
    flag: () => {
      if (pointId && firstFinder?.justFound && firstFinder.mapFlag) showFirstFlag(pointId);
    },
    points: () => {
      const { networkDown } = useMapPoints.getState();
      if (networkDown || scanNeedsMapRefetch(status, wasRevived)) mapPointsLoader.load();
    },
  });
}

let failureToast = '';

export function takeScanFailure(failure: ScanFailure, { buttonExplains = false } = {}): void {
  const { code } = failure;
  failureToast = showFailure('scan', failure, code === 'OUT_OF_RANGE' && buttonExplains);
  if (code === 'MAP_POINT_NOT_FOUND') setSelectedId(null);
  if (code === 'MAP_POINT_NOT_FOUND' || code === 'MAP_POINT_REQUIRED') mapPointsLoader.load();
}

/** Dismisses the toast of the last failed scan, which would cover the report of another one. */
export const withdrawFailure = (): void => withdrawToast(failureToast);
