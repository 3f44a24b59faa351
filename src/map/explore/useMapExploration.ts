import { useEffect, useMemo, useRef, useState } from 'react';
import { useMe } from '@/api/meQuery';
import { isRelaxedRangeActive } from '@/api/relaxedRange';
import { useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { useScannerState } from '@/api/stores/scannerStore';
import { livePlaceOf, type MarkerPoint } from '@/points/reach';
import { onPlayerChange } from '@/session/sessionStore';
import { useMapPoints } from './mapPointsStore';
import { type PlayerPlace, playerPlaceOf } from './playerPlace';
import { mergeReading, readoutState } from './pointSign';
import { siteFullyRead, useSiteReadings } from './siteReadingsStore';
import { useGeolocation } from './useGeolocation';
import { useMapPointsLoader } from './useMapPointsLoader';
import { useMapScans } from './useMapScans';
import { usePicturePrefetch } from './usePicturePrefetch';
import { useTerrainSearch } from './useTerrainSearch';

/** The points around the player, the selection, and the scans: what both map tabs play with. */
export function useMapExploration() {
  const geo = useGeolocation();
  const place = playerPlaceOf(geo);
  const { coords, trusted: fixTrusted } = place;
  const latestPlace = useRef(place);
  latestPlace.current = place;

  const held = useMapPoints();
  const loader = useMapPointsLoader(coords);
  const terrainScan = useTerrainSearch(latestPlace, loader);
  usePicturePrefetch(held.points);

  const [selectedId, setSelectedId] = useState<string | null>(null);
  useEffect(() => onPlayerChange(() => setSelectedId(null)), []);
  const { scan, send, lastScanResult, clearLastScanResult } = useMapScans({
    place: latestPlace,
    loader,
    onPointGone: () => setSelectedId(null),
  });

  const readings = useSiteReadings((state) => state.byPointId);
  const markers = useMemo<MarkerPoint[]>(
    () =>
      held.points.map((point) => {
        const readState = readoutState(point, readings.get(point.id));
        // The next answer no longer has the signal of a point that was just read to its end.
        const signal = readState === 'COMPLETED' ? null : point.signal;
        return { ...point, signal, readState };
      }),
    [held.points, readings],
  );
  const selected = markers.find(({ id }) => id === selectedId) ?? null;
  const selectedReading = selected && mergeReading(selected.reading, readings.get(selected.id));

  const me = useMe();
  const activeRelaxedRangeM = useRelaxedRangeM(me?.admin?.scanRangeRadiusM ?? null);
  const selectedPlace =
    selected && coords ? livePlaceOf(coords, selected, activeRelaxedRangeM) : null;
  const viewRadiusM = useScannerState()?.viewRadiusM ?? null;

  return {
    coords,
    fixMeta: place.fixMeta,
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
    /** Scans the given point, or the selected one. */
    runScan: (point: MarkerPoint | null = selected) => point !== null && send(point),
    runScanHere: () => send(null),
    canScan:
      selected !== null &&
      fixTrusted &&
      selectedPlace?.inRange === true &&
      !scan.isPending &&
      !siteFullyRead(selectedReading, selected.refresh),
    canTerrainScan: fixTrusted && !terrainScan.isPending,
    terrainScanBlockedReason: blockedReason(place, terrainScan.isPending),
    terrainScanRadiusM: held.terrainRadii?.radiusM ?? viewRadiusM,
    terrainScanPreviousRadiusM: held.terrainRadii?.previousRadiusM ?? null,
    lastScanResult,
    clearLastScanResult,
  };
}

export type MapExplorationState = ReturnType<typeof useMapExploration>;

/** The wider reach that an administrator was granted, while it is switched on. */
function useRelaxedRangeM(grantedRangeM: number | null): number | null {
  const enabled = useRelaxedRangeStore((state) => state.enabled);
  return isRelaxedRangeActive({ enabled, grantedRangeM }) ? grantedRangeM : null;
}

type BlockedReason = 'no-coords' | 'fix-unknown' | 'pending' | null;

function blockedReason({ coords, trusted }: PlayerPlace, pending: boolean): BlockedReason {
  if (!coords) return 'no-coords';
  if (!trusted) return 'fix-unknown';
  return pending ? 'pending' : null;
}
