import { useCallback, useRef, useState } from 'react';
import { api } from '@/api/api';
import type { TerrainScanAnswer } from '@/api/records/mapPoints';
import { takePreviousViewRadius } from '@/api/stores/scannerStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { classifyScanError, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { sessionIdentity } from '@/session/sessionStore';
import { toastActivity, toastAndLogMessage } from '@/walks/activityLog';
import { type FixMeta, fixSignals, isFixTrustworthy } from './fix';
import type { LatLng } from './geo';
import { logPointsAnswer, type MapPointsLoader } from './mapPointsLoader';
import { takeMapPoints, useMapPoints } from './mapPointsStore';

export type TerrainSearch = { isPending: boolean; mutate: () => void };

type Place = { coords: LatLng | null; fixMeta: FixMeta | null };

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
export function useTerrainSearch(where: () => Place, loader: MapPointsLoader): TerrainSearch {
  const [isPending, setPending] = useState(false);
  const busy = useRef(false);

  const mutate = useCallback(async () => {
    const { coords, fixMeta } = where();
    if (busy.current || !coords || !isFixTrustworthy(fixMeta)) return;
    const player = sessionIdentity();
    busy.current = true;
    setPending(true);
    useMapPoints.setState({ terrainRadii: null });
    try {
      const answer = await api.terrainScan(coords.lat, coords.lng, fixSignals(fixMeta));
      if (player !== sessionIdentity()) return;
      logPointsAnswer('terrain', answer);
      loader.overtake();
      takeMapPoints(answer);
      useMapPoints.setState({
        terrainSearchedAt: where().coords,
        terrainRadii: {
          radiusM: answer.scanRadiusM ?? null,
          previousRadiusM: takePreviousViewRadius(),
        },
      });
      enqueueBadgeUps(answer.badgeUp ?? []);
      tell(answer);
      if (answer.osmFillPending && !answer.osmSuggestError) loader.followFill();
    } catch (error) {
      if (player === sessionIdentity()) tellFailure(error);
    } finally {
      busy.current = false;
      setPending(false);
    }
  }, [where, loader]);

  return { isPending, mutate };
}
