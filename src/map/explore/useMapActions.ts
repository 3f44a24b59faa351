import { scanRetry } from '@/asks/guestWall';
import { guestWallKnown } from '@/asks/guestWallStore';
import { soundUiTick } from '@/foundation/sounds';
import type { LatLng } from '@/points/geo';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { pointHere } from './pointHere';
import type { MainButton } from './useMainButton';
import type { MapExplorationState } from './useMapExploration';
import type { ScanRoad } from './useScanRoad';

type Moves = { flyTo: (place: LatLng) => void; searchTerrain: () => void };

/** What the map's keys do. */
export function useMapActions(
  explore: MapExplorationState,
  { startScan, scene }: Pick<ScanRoad, 'startScan' | 'scene'>,
  { state, blocked, wallRetry }: MainButton,
  { flyTo, searchTerrain }: Moves,
) {
  const { coords, selected } = explore;
  const pointOf = (id: unknown) =>
    explore.mapPointsForMapMarkers.find((point) => point.id === id) ?? null;
  const scanHere = () => {
    if (coords) startScan(pointHere(coords));
  };

  useLoginRetryHandler('scanPoint', ({ params }) => {
    if (params.here === true) return scanHere();
    const point = pointOf(params.mapPointId) ?? scene?.point ?? selected;
    if (point) startScan(point.id === selected?.id ? undefined : point);
  });

  /** Takes the step that the main button offers. */
  const followButton = () => {
    if (blocked) return;
    if (wallRetry) return openLoginWall(wallRetry);
    switch (state.kind) {
      case 'firstScanHere':
        return scanHere();
      case 'revivedInRange':
      case 'unreadInRange': {
        const point = pointOf(state.pointId);
        return point && startScan(point);
      }
      case 'noPermission':
        return explore.requestGeoPermission();
      case 'offline':
        return explore.refreshMapItems();
      case 'readHere':
      case 'toPoint': {
        const point = pointOf(state.targetId);
        if (!point) return;
        soundUiTick();
        return flyTo(point);
      }
      case 'findPoints':
        if (explore.canTerrainScan) searchTerrain();
    }
  };

  const scanSelected = () => {
    if (selected && guestWallKnown()) openLoginWall(scanRetry(selected.id));
    else startScan();
  };

  return { followButton, scanSelected };
}
