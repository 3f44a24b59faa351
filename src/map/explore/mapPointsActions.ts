import { api } from '@/api/api';
import { NetworkError, PlayerChangedError } from '@/api/apiErrors';
import type { LatLng } from '@/contract/calls';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { describeError, logWalk } from '@/foundation/walkLog';
import { monotonicNow } from '@/platform/clock/clock';
import { liveDistanceM } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { readWalkedWay } from '@/walks/walkTaskActions';
import { offersFirstScan, takeMapPoints, useMapPoints } from './mapPointsStore';
import { useWeatherNowStore } from './weatherNowStore';

const againAfterM = 50;
const againAfterMs = 25_000;
/** Points also change while the player stands still or is away: rain revives them, and tides turn. */
const againAnywayMs = 5 * 60_000;
const fillPauseMs = 5000;
const mostFillRequests = 2;

type LoggedAnswer = Pick<MapPointsAnswer, 'items' | 'terrainPulses' | 'osmFillPending'>;

export function logPointsAnswer(tag: 'map' | 'terrain', answer: LoggedAnswer): void {
  const { items, terrainPulses, osmFillPending } = answer;
  const previews = items.filter((point) => point.preview).length;
  const counts = `points=${items.length} previews=${previews} pulses=${terrainPulses?.length ?? 0}`;
  logWalk(tag, `${counts} osmFillPending=${osmFillPending}`);
}

/**
 * Takes points that were requested before the map was mounted, unless the map has already loaded
 * newer ones.
 */
export function takeEarlyMapPoints(answer: MapPointsAnswer): void {
  if (useMapPoints.getState().mapLoaded) return;
  useWeatherNowStore.getState().noteMapResponse(answer.weatherNow);
  takeMapPoints(answer, { firstScanHere: offersFirstScan(answer) });
}

type MapPointsLoader = {
  load: () => void;
  /**
   * Loads the points again if the player has walked, or if they are outdated. While the map is not
   * shown, the response is ignored: new points could make the phone vibrate, or open a sheet. The
   * server still needs the request to measure the walk.
   */
  loadIfMoved: (isMapShown?: boolean) => void;
  /** Call this after a terrain search: its points are newer than those of any pending request. */
  terrainSearched: (fillPending: boolean) => void;
  stop: () => void;
};

/**
 * Loads the points around the position that `where` returns. Requests may overlap: on a slow
 * network, each response that is newer than the current points replaces them.
 */
export function createMapPointsLoader(
  where: () => LatLng | null,
  accuracyM = () => 0,
): MapPointsLoader {
  let latest = 0;
  /** Number of the newest request whose response was used. */
  let answered = 0;
  /** Number of the last request sent before a terrain search, whose points are outdated. */
  let overtaken = 0;
  let asked: (LatLng & { at: number }) | null = null;
  let fillRequests = 0;
  let fillTimer: ReturnType<typeof setTimeout> | undefined;

  const request = async (isMapShown = true) => {
    const coords = where();
    if (!coords) return;
    asked = { ...coords, at: monotonicNow() };
    latest += 1;
    const mine = latest;
    useMapPoints.setState({ loading: true });
    try {
      const answer = await api.getMapPoints(coords.lat, coords.lng);
      readWalkedWay(coords);
      if (isMapShown && mine > answered) take(answer, mine);
    } catch (error) {
      if (isMapShown && mine === latest && mine > overtaken) noteFailure(error);
    }
    if (mine === latest) useMapPoints.setState({ loading: false });
  };

  const take = (answer: MapPointsAnswer, mine: number) => {
    answered = mine;
    logPointsAnswer('map', answer);
    useWeatherNowStore.getState().noteMapResponse(answer.weatherNow);
    const firstScanHere = offersFirstScan(answer);
    if (mine <= overtaken) return useMapPoints.setState({ firstScanHere });
    takeMapPoints(answer, { firstScanHere });
    const isFollowed = mine < latest || fillRequests >= mostFillRequests;
    if (answer.osmFillPending && !isFollowed) followFill();
  };

  /** Repeats the request after a pause: the server is still adding points around the player. */
  const followFill = () => {
    fillRequests += 1;
    clearTimeout(fillTimer);
    fillTimer = setTimeout(request, fillPauseMs);
  };

  const load = (isMapShown = true) => {
    fillRequests = 0;
    void request(isMapShown);
  };

  return {
    load,
    loadIfMoved: (isMapShown) => {
      const coords = where();
      if (!coords) return;
      if (!asked) return load(isMapShown);
      const movedM = liveDistanceM(asked, coords);
      // The GPS position drifts while the player stands still.
      const ageMs = monotonicNow() - asked.at;
      const hasWalked = movedM > 2 * accuracyM() && ageMs >= againAfterMs;
      if (movedM >= againAfterM || hasWalked || ageMs >= againAnywayMs) load(isMapShown);
    },
    terrainSearched: (fillPending) => {
      overtaken = latest;
      if (!fillPending) return;
      fillRequests = 0;
      followFill();
    },
    stop: () => {
      latest += 1;
      answered = latest;
      clearTimeout(fillTimer);
      useMapPoints.setState({ loading: false });
    },
  };
}

export const mapPointsLoader = createMapPointsLoader(
  () => usePlayerPosition.getState().coords,
  () => usePlayerPosition.getState().fixMeta?.accuracyM ?? 0,
);

/**
 * Call this when another request got no response. Loading the points shows at once whether the
 * network is really down.
 */
export function noteLostAnswer(): void {
  useMapPoints.setState({ networkDown: true });
  mapPointsLoader.load();
}

/**
 * Keeps the loaded points after an error response. Without any points, it counts as no connection,
 * so that the screen offers a retry.
 */
function noteFailure(error: unknown): void {
  if (error instanceof PlayerChangedError) return;
  logWalk('map', `no points: ${describeError(error)}`);
  if (error instanceof NetworkError || !useMapPoints.getState().mapLoaded) {
    useMapPoints.setState({ networkDown: true });
  }
}
