import { logWalk } from '@/foundation/walkLog';
import { markGeoPermissionSettled } from '@/guidance/geoPermissionGate';
import { i18n } from '@/i18n/i18n';
import { location } from '@/platform/location/location';
import type { DevicePosition, LocationPermission } from '@/platform/location/locationTypes';
import { systemAlert } from '@/platform/systemAlert/systemAlert';
import type { FixMeta, FixSource } from './fix';
import type { LatLng } from './geo';
import { networkPosition } from './networkPosition';

export const GEO_LAST_KNOWN_MAX_AGE_MS = 300_000;
export const GEO_LAST_KNOWN_REQUIRED_ACCURACY_M = 800;
export const GEO_WATCH_DISTANCE_INTERVAL_M = 1;
export const GEO_WATCH_TIME_INTERVAL_MS = 1500;
/** Location may be switched on again without the app noticing: a watch that failed is tried again. */
const watchAgainMs = 10_000;
const logEveryMs = 60_000;

let denialShown = false;
let loggedAt = 0;

export type GeoPermission = 'unknown' | 'granted' | 'denied';
export type Located = { coords: LatLng; fixMeta: FixMeta };

export type LocatorListener = {
  located: (place: Located) => void;
  permission: (permission: GeoPermission, canAskAgain: boolean) => void;
  unresolved: (unresolved: boolean) => void;
};

type PermissionSource = {
  get: () => Promise<LocationPermission>;
  request: () => Promise<LocationPermission>;
};

/** Asks the player only when the permission is not there already. */
export async function ensureForegroundPermission({ get, request }: PermissionSource) {
  const held = await get().catch(() => null);
  return held?.status === 'granted' ? held : request();
}

function logFix(source: FixSource, { lat, lng, accuracyM }: DevicePosition): void {
  if (Date.now() - loggedAt < logEveryMs) return;
  loggedAt = Date.now();
  const accuracy = accuracyM === null ? '?' : `${Math.round(accuracyM)}m`;
  logWalk('geo', `fix src=${source} acc=${accuracy} at=${lat.toFixed(3)},${lng.toFixed(3)}`);
}

function explainDenial(): void {
  if (denialShown) return;
  denialShown = true;
  systemAlert(i18n.t('geo.title'), i18n.t('geo.nativeDenied'));
}

const finite = (value: number | null) => (value !== null && Number.isFinite(value) ? value : null);

/**
 * One attempt to find the player and follow them: the remembered position, a fresh one, then a watch.
 * Without the phone's help a rough position from the network stands in, until a real one comes.
 */
export function startLocatingRun(listener: LocatorListener) {
  let ended = false;
  let stopWatch: (() => void) | undefined;
  let retry: ReturnType<typeof setTimeout> | undefined;
  const run = { startedAt: Date.now(), hasFix: false, end };

  function end() {
    ended = true;
    clearTimeout(retry);
    stopWatch?.();
  }

  const apply = (source: 'gps' | 'lastKnown', position: DevicePosition) => {
    const { lat, lng, headingDeg } = position;
    if (ended || !Number.isFinite(lat) || !Number.isFinite(lng)) return;
    run.hasFix = true;
    logFix(source, position);
    const heading = finite(headingDeg);
    listener.unresolved(false);
    listener.located({
      coords: { lat, lng },
      fixMeta: {
        source,
        accuracyM: finite(position.accuracyM),
        mocked: position.mocked,
        headingDeg: heading !== null && heading >= 0 ? heading : null,
      },
    });
  };

  const fallBack = () => locateByNetwork(listener, () => !ended && !run.hasFix);

  const watch = async () => {
    try {
      const stop = await location.watch(
        {
          accuracy: 'high',
          distanceM: GEO_WATCH_DISTANCE_INTERVAL_M,
          timeMs: GEO_WATCH_TIME_INTERVAL_MS,
        },
        (position) => apply('gps', position),
      );
      if (ended) stop();
      else stopWatch = stop;
    } catch {
      if (ended) return;
      retry = setTimeout(() => void watch(), watchAgainMs);
      if (!run.hasFix) await fallBack();
    }
  };

  const follow = async () => {
    const remembered = await location
      .lastKnown({
        maxAgeMs: GEO_LAST_KNOWN_MAX_AGE_MS,
        requiredAccuracyM: GEO_LAST_KNOWN_REQUIRED_ACCURACY_M,
      })
      .catch(() => null);
    if (remembered) apply('lastKnown', remembered);
    const fresh = await location.current('high').catch(() => null);
    if (fresh) apply('gps', fresh);
    if (!ended) await watch();
  };

  const locate = async () => {
    const answer = await ensureForegroundPermission({
      get: location.getPermission,
      request: location.requestPermission,
    });
    markGeoPermissionSettled();
    if (ended) return;
    const granted = answer.status === 'granted';
    listener.permission(granted ? 'granted' : 'denied', answer.canAskAgain);
    if (granted) return follow();
    logWalk('geo', `permission ${answer.status}`);
    explainDenial();
    await fallBack();
  };

  locate().catch(async () => {
    if (ended || run.hasFix) return;
    const held = await location.getPermission().catch(() => null);
    if (held?.status !== 'granted') await fallBack();
  });

  return run;
}

export type LocatingRun = ReturnType<typeof startLocatingRun>;

/** `wanted` is asked again when the answer is there: a rough position never replaces a real one. */
export async function locateByNetwork(
  listener: LocatorListener,
  wanted: () => boolean,
): Promise<boolean> {
  listener.unresolved(false);
  const coords = await networkPosition();
  if (!wanted()) return coords !== null;
  if (!coords) {
    listener.unresolved(true);
    return false;
  }
  const fixMeta = { source: 'ip', accuracyM: null, mocked: false, headingDeg: null } as const;
  listener.located({ coords, fixMeta });
  return true;
}
