import { api } from '@/api/api';
import { NetworkError } from '@/api/apiErrors';
import type { MapPointsAnswer } from '@/api/records/mapPoints';
import { logWalk } from '@/foundation/walkLog';
import { distanceMetersApprox, type LatLng } from './geo';
import { takeMapPoints, useMapPoints } from './mapPointsStore';
import { useWeatherNowStore } from './weatherNowStore';

const againAfterM = 50;
const againAfterMs = 25000;
const chainPauseMs = 5000;
const chainLimit = 2;

type Mark = LatLng & { at: number };
type LoggedAnswer = Pick<MapPointsAnswer, 'items' | 'terrainPulses' | 'osmFillPending'>;

export function logPointsAnswer(tag: 'map' | 'terrain', answer: LoggedAnswer): void {
  const previews = answer.items.filter((point) => point.preview).length;
  const pulses = answer.terrainPulses?.length ?? 0;
  logWalk(
    tag,
    `points=${answer.items.length} previews=${previews} pulses=${pulses} osmFillPending=${answer.osmFillPending === true}`,
  );
}

export type MapPointsLoader = {
  /** Asks for the points around the player now. */
  load: () => void;
  /** Asks only when the player has moved far enough, or moved at all after a while. */
  loadIfMoved: () => void;
  /** A terrain search found newer points: what was asked before it is out of date. */
  overtake: () => void;
  /** The server is still marking places around the player: ask again after a pause. */
  followFill: () => void;
  stop: () => void;
};

/** Loads the points around the position that `where` tells, and keeps only the latest answer. */
export function createMapPointsLoader(where: () => LatLng | null): MapPointsLoader {
  let sequence = 0;
  let last: Mark | null = null;
  let chained = 0;
  let chainTimer: ReturnType<typeof setTimeout> | undefined;

  const ask = async (isChained: boolean) => {
    const coords = where();
    if (!coords) return;
    last = { ...coords, at: Date.now() };
    sequence += 1;
    const mine = sequence;
    if (!isChained) chained = 0;
    try {
      const answer = await api.getMapPoints(coords.lat, coords.lng);
      if (mine !== sequence) return;
      logPointsAnswer('map', answer);
      takeMapPoints(answer);
      useMapPoints.setState({ firstScanHere: answer.firstScanHere === true });
      useWeatherNowStore.getState().noteMapResponse(answer.weatherNow);
      if (answer.osmFillPending && chained < chainLimit) chain(chained + 1);
    } catch (error) {
      if (mine !== sequence) return;
      // A refusal leaves the held points as they are; without any, it counts as no connection, so
      // that the main button offers another try.
      if (error instanceof NetworkError || !useMapPoints.getState().mapLoaded) {
        useMapPoints.setState({ networkDown: true });
      }
    }
  };

  const chain = (count: number) => {
    chained = count;
    clearTimeout(chainTimer);
    chainTimer = setTimeout(() => void ask(true), chainPauseMs);
  };

  return {
    load: () => void ask(false),
    loadIfMoved: () => {
      const coords = where();
      if (!coords) return;
      const far =
        !last || distanceMetersApprox(last.lat, last.lng, coords.lat, coords.lng) >= againAfterM;
      if (far || (last && Date.now() - last.at >= againAfterMs)) void ask(false);
    },
    overtake: () => {
      sequence += 1;
    },
    followFill: () => chain(1),
    stop: () => {
      sequence += 1;
      clearTimeout(chainTimer);
    },
  };
}
