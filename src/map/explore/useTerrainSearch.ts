import { type RefObject, useCallback, useRef, useState } from 'react';
import { api } from '@/api/api';
import { PlayerChangedError } from '@/api/apiErrors';
import { takePreviousViewRadius } from '@/api/stores/scannerStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { TerrainScanAnswer } from '@/contract/mapPoints';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { toastActivity, toastAndLogMessage } from '@/journal/activityLogActions';
import { fixSignals } from '@/points/fix';
import { classifyScanError, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { logPointsAnswer, type MapPointsLoader } from './mapPointsActions';
import { takeMapPoints, useMapPoints } from './mapPointsStore';
import type { PlayerPlace } from './playerPlace';

type TerrainSearch = { isPending: boolean; mutate: () => void };

/** One line for the player: what the search brought, or why it brought nothing. */
function tell(answer: TerrainScanAnswer): void {
  if (answer.osmSuggestError)
    toastActivity('activityLog.terrainOsmUnavailable', undefined, 'fault');
  else if (answer.osmFillPending) toastActivity('activityLog.terrainFillPending');
  else if (answer.items.length === 0) toastActivity('activityLog.terrainNoSignals');
  else toastActivity('activityLog.terrainDone', { count: answer.items.length });
}

function tellFailure(error: unknown): void {
  const failure = classifyScanError(error);
  if (failure.code === 'NETWORK') useMapPoints.setState({ networkDown: true });
  logWalk('terrain', `refused code=${failure.code}`);
  // The login wall is already open, and says what to do.
  if (failure.code === 'LOGIN_REQUIRED') return;
  const message = scanFailureMessage(failure, useLocaleStore.getState().lang);
  toastAndLogMessage(message, scanFailureTone(failure));
}

/** Asks the server to mark places around the player, and takes the points that it found. */
export function useTerrainSearch(
  place: RefObject<PlayerPlace>,
  loader: MapPointsLoader,
): TerrainSearch {
  const [isPending, setPending] = useState(false);
  const busy = useRef(false);

  const mutate = useCallback(async () => {
    const { coords, fixMeta, trusted } = place.current;
    if (busy.current || !coords || !trusted) return;
    busy.current = true;
    setPending(true);
    useMapPoints.setState({ terrainRadii: null });
    try {
      const answer = await api.terrainScan(coords.lat, coords.lng, fixSignals(fixMeta));
      logPointsAnswer('terrain', answer);
      takeMapPoints(answer, {
        terrainSearchedAt: place.current.coords,
        terrainRadii: {
          radiusM: answer.scanRadiusM ?? null,
          previousRadiusM: takePreviousViewRadius(),
        },
      });
      loader.terrainSearched(answer.osmFillPending && !answer.osmSuggestError);
      enqueueBadgeUps(answer.badgeUp ?? []);
      tell(answer);
    } catch (error) {
      if (!(error instanceof PlayerChangedError)) tellFailure(error);
    } finally {
      busy.current = false;
      setPending(false);
    }
  }, [place, loader]);

  return { isPending, mutate };
}
