import { api } from '@/api/api';
import type { LatLng } from '@/contract/calls';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { location } from '@/platform/location/location';
import { network } from '@/platform/network/network';
import { onboarding } from '@/tokens/screens';
import type { OnboardingMode } from './onboardingModel';
import { type OnboardingPlaceState, placeStateOf, replayPlaceStateOf } from './placeHere';

const lastKnownMaxAgeMs = 120_000;
/** Delay before the next attempt to get a position. */
const locateAgainMs = 2000;
/** Delay before a failed request is retried. */
const readAgainMs = 10_000;

type Options = {
  mode: OnboardingMode;
  show: (state: OnboardingPlaceState) => void;
  /** Called with each response, which also contains the points for the map. */
  onPoints?: (answer: MapPointsAnswer) => void;
};

export type PlaceReading = { retry: () => void; stop: () => void };

const findPlayer = async (): Promise<LatLng | null> => {
  const remembered = await location.lastKnown({ maxAgeMs: lastKnownMaxAgeMs }).catch(() => null);
  return remembered ?? location.current('roughly').catch(() => null);
};

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Gets the player's position and loads the ground there, with retries until `stop`. */
export function readPlaceHere({ mode, show, onPoints }: Options): PlaceReading {
  let isLive = true;
  let at: LatLng | null = null;
  let state: OnboardingPlaceState = { kind: 'loading', slow: false };
  /** Number of the latest request. Responses to earlier ones are not shown. */
  let asked = 0;
  let again: ReturnType<typeof setTimeout> | undefined;

  const become = (next: OnboardingPlaceState) => {
    state = next;
    show(next);
  };

  const ask = async ({ lat, lng }: LatLng): Promise<OnboardingPlaceState> => {
    if (mode === 'replay') return replayPlaceStateOf(await api.getPlaceHere(lat, lng));
    const answer = await api.getMapPoints(lat, lng);
    onPoints?.(answer);
    return placeStateOf(answer);
  };

  const load = async () => {
    if (!at) return;
    asked += 1;
    const mine = asked;
    clearTimeout(again);
    const next = await ask(at).catch((): OnboardingPlaceState => ({ kind: 'offline' }));
    if (!isLive || mine !== asked) return;
    become(next);
    if (next.kind === 'offline') again = setTimeout(load, readAgainMs);
  };

  const begin = async () => {
    at = await findPlayer();
    while (isLive && !at && mode === 'first') {
      await pause(locateAgainMs);
      if (isLive) at = await findPlayer();
    }
    if (!isLive) return;
    if (at) await load();
    else become({ kind: 'unknown' });
  };

  const slow = setTimeout(() => {
    if (state.kind === 'loading') become({ kind: 'loading', slow: true });
  }, onboarding.fixSlowMs);
  const stopWatching = network.subscribe((online) => {
    if (online && state.kind === 'offline') void load();
  });
  void begin();

  return {
    retry: () => {
      if (!at) return;
      clearTimeout(slow);
      become({ kind: 'loading', slow: false });
      void load();
    },
    stop: () => {
      isLive = false;
      clearTimeout(slow);
      clearTimeout(again);
      stopWatching();
    },
  };
}
