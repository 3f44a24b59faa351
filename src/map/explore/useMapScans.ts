import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { invalidateGameQueries } from '@/api/gameQueries';
import { queryClient } from '@/api/queryClient';
import type { ScanAnswer } from '@/contract/scan';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { logActivity, toastAndLogMessage } from '@/journal/activityLogActions';
import { fixSignals } from '@/points/fix';
import { type MarkerPoint, pointRevived } from '@/points/reach';
import { type ScanFailure, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { useScanAction } from '@/scan/useScanAction';
import { onPlayerChange } from '@/session/sessionStore';
import type { MapPointsLoader } from './mapPointsActions';
import { patchScannedPoint, useMapPoints } from './mapPointsStore';
import type { PlayerPlace } from './playerPlace';
import { scanJournal, scanLogLine } from './scanOutcome';
import { scanNeedsMapRefetch, useSiteReadings } from './siteReadingsStore';

type Owner = {
  place: RefObject<PlayerPlace>;
  loader: MapPointsLoader;
  /** The scanned point is not there any more. */
  onPointGone: () => void;
};

/** Sends scans, and lets the map, the journal and the player know what came of them. */
export function useMapScans({ place, loader, onPointGone }: Owner) {
  const [lastScanResult, setLastScanResult] = useState<ScanAnswer | null>(null);
  const clearLastScanResult = useCallback(() => setLastScanResult(null), []);
  useEffect(() => onPlayerChange(clearLastScanResult), [clearLastScanResult]);
  const scanned = useRef<MarkerPoint | null>(null);

  const onResult = (answer: ScanAnswer) => {
    // First of all: the scan is spent, and its report must come whatever else goes wrong.
    setLastScanResult(answer);
    const point = scanned.current;
    logWalk('scan', scanLogLine(answer));
    useSiteReadings.getState().rememberScan(answer);
    if (point) patchScannedPoint(point.id, answer);
    // A replayed answer is news as well: the first time it was lost on its way here.
    void invalidateGameQueries(queryClient);
    const wasRevived = point !== null && pointRevived(point);
    const { networkDown } = useMapPoints.getState();
    if (networkDown || scanNeedsMapRefetch(answer.status, wasRevived)) loader.load();
    for (const { key, params } of scanJournal(answer, useLocaleStore.getState().lang)) {
      logActivity(key, params);
    }
  };

  const onFailure = (failure: ScanFailure) => {
    const { code } = failure;
    logWalk('scan', `refused code=${code}`);
    // The main button explains the distance, and the login wall itself.
    if (code !== 'OUT_OF_RANGE' && code !== 'LOGIN_REQUIRED') {
      const message = scanFailureMessage(failure, useLocaleStore.getState().lang);
      toastAndLogMessage(message, scanFailureTone(failure));
    }
    if (code === 'NETWORK') useMapPoints.setState({ networkDown: true });
    if (code === 'MAP_POINT_NOT_FOUND') onPointGone();
    if (code === 'MAP_POINT_NOT_FOUND' || code === 'MAP_POINT_REQUIRED') loader.load();
  };

  const scan = useScanAction({ onResult, onFailure });

  /** Scans the point, or the ground underfoot. False when no scan could start. */
  const send = (point: MarkerPoint | null): boolean => {
    const { coords, fixMeta, trusted } = place.current;
    if (!coords || !trusted || !scan.run(point, coords, fixSignals(fixMeta))) return false;
    scanned.current = point;
    return true;
  };

  return { scan, send, lastScanResult, clearLastScanResult };
}
