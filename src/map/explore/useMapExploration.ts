import { useIsFocused } from 'expo-router';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { invalidateGameQueries } from '@/api/gameQueries';
import { useMe } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import type { ScanAnswer } from '@/api/records/scan';
import { isRelaxedRangeActive } from '@/api/relaxedRange';
import { useScannerState } from '@/api/stores/scannerStore';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { useRelaxedRangeStore } from '@/profile/relaxedRangeStore';
import { type ScanFailure, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { useScanAction } from '@/scan/useScanAction';
import { useSession } from '@/session/sessionStore';
import { logActivity, toastAndLogMessage } from '@/walks/activityLog';
import { fixSignals, isFixTrustworthy } from './fix';
import { createMapPointsLoader } from './mapPointsLoader';
import { patchScannedPoint, useMapPoints } from './mapPointsStore';
import { mergeReading, readoutState } from './pointSign';
import { livePlaceOf, type MarkerPoint, pointRevived } from './reach';
import { scanJournal, scanLogLine } from './scanOutcome';
import { scanNeedsMapRefetch, siteFullyRead, useSiteReadings } from './siteReadingsStore';
import { useGeolocation } from './useGeolocation';
import { usePicturePrefetch } from './usePicturePrefetch';
import { useTerrainSearch } from './useTerrainSearch';

type ScanUnderWay = { pointId: string | null; revived: boolean };
const noScan: ScanUnderWay = { pointId: null, revived: false };

/** The points around the player, the selection, and the scans: what both map tabs play with. */
export function useMapExploration() {
  const geo = useGeolocation();
  const { coords, fixMeta } = geo;
  const fixTrusted = isFixTrustworthy(fixMeta);
  const held = useMapPoints();
  const readings = useSiteReadings((state) => state.byPointId);
  const player = useSession((session) => session.identity);
  const focused = useIsFocused();
  const me = useMe();
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const [lastScanResult, setLastScanResult] = useState<ScanAnswer | null>(null);
  const underWay = useRef(noScan);

  const place = useRef({ coords, fixMeta });
  place.current = { coords, fixMeta };
  const where = useCallback(() => place.current, []);
  const loader = useMemo(() => createMapPointsLoader(() => place.current.coords), []);
  useEffect(() => loader.stop, [loader]);

  const located = coords !== null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another player has other points
  useEffect(() => {
    if (focused && located) loader.load();
  }, [focused, located, player, loader]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asks whenever the position changes
  useEffect(() => {
    if (focused) loader.loadIfMoved();
  }, [coords?.lat, coords?.lng]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing of one player shows to the next
  useEffect(() => {
    setSelectedId(null);
    setLastScanResult(null);
  }, [player]);

  const terrainScan = useTerrainSearch(where, loader);
  usePicturePrefetch(held.points);

  const markers = useMemo<MarkerPoint[]>(
    () =>
      held.points.map((point) => ({
        ...point,
        readState: readoutState(point, readings.get(point.id)),
      })),
    [held.points, readings],
  );

  const onResult = useCallback(
    (answer: ScanAnswer) => {
      const { pointId, revived } = underWay.current;
      underWay.current = noScan;
      logWalk('scan', scanLogLine(answer));
      useSiteReadings.getState().rememberScan(answer);
      setLastScanResult(answer);
      patchScannedPoint(pointId, answer);
      if (!answer.replayed) {
        invalidateGameQueries(queryClient);
        if (scanNeedsMapRefetch(answer.status, revived)) loader.load();
      }
      for (const { key, params } of scanJournal(answer, useLocaleStore.getState().lang)) {
        logActivity(key, params);
      }
    },
    [loader],
  );

  const onFailure = useCallback(
    (failure: ScanFailure) => {
      const { code } = failure;
      logWalk('scan', `refused code=${code}`);
      // The main button explains the distance, and the login wall itself.
      if (code !== 'OUT_OF_RANGE' && code !== 'LOGIN_REQUIRED') {
        const message = scanFailureMessage(failure, useLocaleStore.getState().lang);
        toastAndLogMessage(message, scanFailureTone(failure));
      }
      if (code === 'NETWORK') useMapPoints.setState({ networkDown: true });
      if (code === 'MAP_POINT_NOT_FOUND') setSelectedId(null);
      if (code === 'MAP_POINT_NOT_FOUND' || code === 'MAP_POINT_REQUIRED') loader.load();
    },
    [loader],
  );

  const scan = useScanAction({ onResult, onFailure });

  const relaxed = useRelaxedRangeStore((state) => state.enabled);
  const grantedRangeM = me?.admin?.scanRangeRadiusM ?? null;
  const activeRelaxedRangeM = isRelaxedRangeActive({ enabled: relaxed, grantedRangeM })
    ? grantedRangeM
    : null;

  const selected = markers.find(({ id }) => id === selectedId) ?? null;
  const selectedReading = selected && mergeReading(selected.reading, readings.get(selected.id));
  const selectedPlace =
    selected && coords ? livePlaceOf(coords, selected, activeRelaxedRangeM) : null;

  const viewRadiusM = useScannerState()?.viewRadiusM ?? null;
  const searchable = located && fixTrusted;

  const send = (point: MarkerPoint | null): boolean => {
    if (!coords || !fixTrusted) return false;
    underWay.current = point ? { pointId: point.id, revived: pointRevived(point) } : noScan;
    scan.run(point, coords, fixSignals(fixMeta));
    return true;
  };

  return {
    coords,
    fixMeta,
    fixTrusted,
    geoUnresolved: geo.geoUnresolved,
    retryGeoIpApprox: geo.retryGeoIpApprox,
    geoPermission: geo.permission,
    requestGeoPermission: geo.requestPermission,
    mapLoaded: held.mapLoaded,
    mapNetworkDown: held.networkDown,
    firstScanHere: held.firstScanHere,
    terrainSearchedAt: held.terrainSearchedAt,
    me,
    mapItems: held.points,
    mapPointsForMapMarkers: markers,
    nearestUnread: held.nearestUnread,
    peerTerrainPulses: held.peerPulses,
    terrainScan,
    refreshMapItems: loader.load,
    selectedId,
    setSelectedId,
    selected,
    selectedReading,
    selectedReadState: selected?.readState ?? 'NOT_STARTED',
    selectedPlace,
    activeRelaxedRangeM,
    scan,
    runScan: (point: MarkerPoint | null = selected) => point !== null && send(point),
    runScanHere: () => send(null),
    canScan:
      selected !== null &&
      fixTrusted &&
      selectedPlace?.inRange === true &&
      !scan.isPending &&
      !siteFullyRead(selectedReading, selected.refresh),
    canTerrainScan: searchable && !terrainScan.isPending,
    terrainScanBlockedReason: blockedReason(located, fixTrusted, terrainScan.isPending),
    terrainScanRadiusM: held.terrainRadii?.radiusM ?? viewRadiusM,
    terrainScanPreviousRadiusM: held.terrainRadii?.previousRadiusM ?? null,
    lastScanResult,
    clearLastScanResult: useCallback(() => setLastScanResult(null), []),
  };
}

export type MapExplorationState = ReturnType<typeof useMapExploration>;

type BlockedReason = 'no-coords' | 'fix-unknown' | 'pending' | null;

function blockedReason(located: boolean, trusted: boolean, pending: boolean): BlockedReason {
  if (!located) return 'no-coords';
  if (!trusted) return 'fix-unknown';
  return pending ? 'pending' : null;
}
