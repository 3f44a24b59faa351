import { api } from '@/api/api';
import { PlayerChangedError } from '@/api/apiErrors';
import { takePreviousViewRadius } from '@/api/stores/scannerStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { TerrainScanAnswer } from '@/contract/mapPoints';
import { toastActivity } from '@/journal/activityLogActions';
import { fixSignals } from '@/points/fix';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { classifyScanError } from '@/scan/scanFailure';
import { showFailure } from './failureActions';
import { logPointsAnswer, mapPointsLoader } from './mapPointsActions';
import { takeMapPoints, useMapPoints } from './mapPointsStore';
import { sendTerrainWave } from './mapRequestsStore';

/** Shows a toast with the result of the search, or with the reason why it found nothing. */
function tell(answer: TerrainScanAnswer): void {
  if (answer.osmSuggestError)
    toastActivity('activityLog.terrainOsmUnavailable', undefined, 'fault');
  else if (answer.osmFillPending) toastActivity('activityLog.terrainFillPending');
  else if (answer.items.length === 0) toastActivity('activityLog.terrainNoSignals');
  else toastActivity('activityLog.terrainDone', { count: answer.items.length });
}

/** Requests new points around the player, and loads those that the server found. */
export async function searchTerrain(): Promise<void> {
  const { coords, fixMeta, trusted } = usePlayerPosition.getState();
  if (useMapPoints.getState().terrainSearch || !coords || !trusted) return;
  const mine = Symbol();
  useMapPoints.setState({ terrainSearch: mine, terrainRadii: null });
  sendTerrainWave();
  try {
    const answer = await api.terrainScan(coords.lat, coords.lng, fixSignals(fixMeta));
    logPointsAnswer('terrain', answer);
    takeMapPoints(answer, {
      terrainSearchedAt: usePlayerPosition.getState().coords,
      terrainRadii: {
        radiusM: answer.scanRadiusM ?? null,
        previousRadiusM: takePreviousViewRadius(),
      },
    });
    mapPointsLoader.terrainSearched(answer.osmFillPending && !answer.osmSuggestError);
    enqueueBadgeUps(answer.badgeUp ?? []);
    tell(answer);
  } catch (error) {
    if (!(error instanceof PlayerChangedError)) showFailure('terrain', classifyScanError(error));
  } finally {
    // The next player may already have started a search of their own.
    if (useMapPoints.getState().terrainSearch === mine) {
      useMapPoints.setState({ terrainSearch: null });
    }
  }
}
