import { useMe } from '@/api/meQuery';
import { relaxedRangeM, useRelaxedRangeStore } from '@/api/stores/relaxedRangeStore';
import { useScannerState } from '@/api/stores/scannerStore';
import { type PlayerPosition, usePlayerPosition } from '@/position/playerPositionStore';
import { useGeolocation } from '@/position/useGeolocation';
import { scanAction } from '@/scan/scanActions';
import { useScanRequest } from '@/scan/scanRequestStore';
import { mapPointsLoader } from './mapPointsActions';
import { useMapPoints } from './mapPointsStore';
import { sendScan } from './mapScanActions';
import { useMarkerPoints } from './markerPointsStore';
import { dismissReport } from './scanReportActions';
import { useScanRun } from './scanRunStore';
import { setSelectedId, useMapSelection, useSelectedPoint } from './selectionStore';
import { searchTerrain } from './terrainSearchActions';
import { useCanScan, useSelectedPlace, useSelectedReading } from './useSelectedSite';

/**
 * The whole state of the map tab. Re-renders its caller at every step of the player, so parts of
 * the map read the stores instead.
 */
export function useMapExploration() {
  const geo = useGeolocation();
  const trusted = usePlayerPosition((place) => place.trusted);
  const held = useMapPoints();
  const selected = useSelectedPoint();
  const selectedReading = useSelectedReading();
  const selectedPlace = useSelectedPlace();
  const request = useScanRequest();
  const viewRadiusM = useScannerState()?.viewRadiusM ?? null;
  const searching = held.terrainSearch !== null;
  const { coords } = geo;

  return {
    coords,
    fixMeta: geo.fixMeta,
    fixTrusted: trusted,
    geoUnresolved: geo.geoUnresolved,
    retryGeoIpApprox: geo.retryGeoIpApprox,
    geoPermission: geo.permission,
    requestGeoPermission: geo.requestPermission,
    mapLoaded: held.mapLoaded,
    mapNetworkDown: held.networkDown,
    firstScanHere: held.firstScanHere,
    terrainSearchedAt: held.terrainSearchedAt,
    me: useMe(),
    mapItems: held.points,
    mapPointsForMapMarkers: useMarkerPoints(),
    nearestUnread: held.nearestUnread,
    peerTerrainPulses: held.peerPulses,
    terrainScan: { isPending: searching, mutate: searchTerrain },
    refreshMapItems: mapPointsLoader.load,
    selectedId: useMapSelection((selection) => selection.selectedId),
    setSelectedId,
    selected,
    selectedReading,
    selectedReadState: selected?.readState ?? 'NOT_STARTED',
    selectedPlace,
    activeRelaxedRangeM: useRelaxedRangeStore(relaxedRangeM),
    scan: { ...request, ...scanAction },
    runScan: (point = useSelectedPoint.getState()) => point !== null && sendScan(point) !== null,
    runScanHere: () => sendScan(null) !== null,
    canScan: useCanScan(),
    canTerrainScan: trusted && !searching,
    terrainScanBlockedReason: blockedReason({ coords, trusted }, searching),
    terrainScanRadiusM: held.terrainRadii?.radiusM ?? viewRadiusM,
    terrainScanPreviousRadiusM: held.terrainRadii?.previousRadiusM ?? null,
    lastScanResult: useScanRun((run) => run.lastScanResult),
    clearLastScanResult: dismissReport,
  };
}

export type MapExplorationState = ReturnType<typeof useMapExploration>;

type BlockedReason = 'no-coords' | 'fix-unknown' | 'pending' | null;

type Place = Pick<PlayerPosition, 'coords' | 'trusted'>;

function blockedReason({ coords, trusted }: Place, pending: boolean): BlockedReason {
  if (!coords) return 'no-coords';
  if (!trusted) return 'fix-unknown';
  return pending ? 'pending' : null;
}
