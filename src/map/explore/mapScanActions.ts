import { foldAnswer } from '@/api/foldAnswer';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import type { ScanAnswer } from '@/contract/scan';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { logActivity, toastAndLogMessage } from '@/journal/activityLogActions';
import { fixSignals } from '@/points/fix';
import { type MarkerPoint, pointRevived } from '@/points/reach';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { scanAction } from '@/scan/scanActions';
import { type ScanFailure, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { mapPointsLoader } from './mapPointsActions';
import { patchScannedPoint, useMapPoints } from './mapPointsStore';
import { showFirstFlag } from './mapRequestsStore';
import { scanJournal, scanLogLine } from './scanOutcome';
import { setSelectedId } from './selectionStore';
import { scanNeedsMapRefetch, useSiteReadings } from './siteReadingsStore';

let scanned: MarkerPoint | null = null;

/** Scans the point, or the ground underfoot. False when no scan could start. */
export function sendScan(point: MarkerPoint | null): boolean {
  const { coords, fixMeta, trusted } = usePlayerPlace.getState();
  if (!coords || !trusted || !scanAction.run(point, coords, fixSignals(fixMeta))) return false;
  scanned = point;
  return true;
}

/** Lets the map, the journal and the screens know what a scan has brought. */
export function takeScanAnswer(answer: ScanAnswer): void {
  const point = scanned;
  const { status, firstFinder, site } = answer;
  logWalk('scan', scanLogLine(answer));
  foldAnswer({
    reading: () => useSiteReadings.getState().rememberScan(answer),
    point: () => point && patchScannedPoint(point.id, answer),
    flag: () => {
      if (firstFinder?.justFound && firstFinder.mapFlag && site?.mapPointId) {
        showFirstFlag(site.mapPointId);
      }
    },
    // A replayed answer is news as well: the first time it was lost on its way here.
    screens: () => void invalidateGameQueries(queryClient),
    points: () => {
      const wasRevived = point !== null && pointRevived(point);
      const { networkDown } = useMapPoints.getState();
      if (networkDown || scanNeedsMapRefetch(status, wasRevived)) mapPointsLoader.load();
    },
    journal: () => {
      for (const { key, params } of scanJournal(answer, useLocaleStore.getState().lang)) {
        logActivity(key, params);
      }
    },
  });
}

export function takeScanFailure(failure: ScanFailure, { buttonExplains = false } = {}): void {
  const { code } = failure;
  logWalk('scan', `refused code=${code}`);
  // The login wall explains itself.
  if (code !== 'LOGIN_REQUIRED' && !(code === 'OUT_OF_RANGE' && buttonExplains)) {
    const message = scanFailureMessage(failure, useLocaleStore.getState().lang);
    toastAndLogMessage(message, scanFailureTone(failure));
  }
  if (code === 'NETWORK') useMapPoints.setState({ networkDown: true });
  if (code === 'MAP_POINT_NOT_FOUND') setSelectedId(null);
  if (code === 'MAP_POINT_NOT_FOUND' || code === 'MAP_POINT_REQUIRED') mapPointsLoader.load();
}
