import { markGeoPermissionSettled, useGeoPermissionGate } from '@/asks/geoPermissionGateStore';
import { showSystemAlert } from '@/foundation/showSystemAlert';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { monotonicNow } from '@/platform/clock/clock';
import {
  type DevicePosition,
  type LocationPermission,
  location,
} from '@/platform/location/location';
import type { FixSource } from '@/points/fix';
import { openAppSettings, switchLocationOn } from './locationSettingsActions';
import { networkPosition } from './networkPositionQuery';
import type { GeoAccess, Position } from './playerPositionStore';

const GEO_LAST_KNOWN_MAX_AGE_MS = 300_000;
const GEO_LAST_KNOWN_REQUIRED_ACCURACY_M = 800;
const GEO_WATCH_DISTANCE_INTERVAL_M = 1;
const GEO_WATCH_TIME_INTERVAL_MS = 1500;
const GEO_RESUME_MIN_INTERVAL_MS = 60_000;
/** After this time without a position, the approximate network position is used. */
export const GEO_SILENCE_MS = 15_000;
const logEveryMs = 60_000;

type PermissionSource = {
  get: () => Promise<LocationPermission>;
  request: () => Promise<LocationPermission>;
};

const isGiven = ({ status }: LocationPermission) =>
  status === 'granted' || status === 'approximate';

/**
 * Asks the player only if there is no permission at all. The map's main button asks for the precise
 * position.
 */
export async function ensureForegroundPermission({ get, request }: PermissionSource) {
  const held = await get().catch(() => null);
  return held && isGiven(held) ? held : request();
}

const servicesOn = () => location.servicesEnabled().catch(() => true);

async function accessOf(permission: LocationPermission): Promise<GeoAccess> {
  if (!isGiven(permission) || !(await servicesOn())) return 'denied';
  return permission.status === 'approximate' ? 'approximate' : 'granted';
}

/** Null if the device returns an error. */
const heldPermission = () => location.getPermission().catch(() => null);

let denialExplained = false;
let loggedAt = 0;

/** Shown once per app start, however many screens locate the player. */
function explainDenial(): void {
  if (denialExplained) return;
  denialExplained = true;
  void showSystemAlert(i18n.t('geo.title'), i18n.t('geo.nativeDenied'));
}

function logFix(source: FixSource, { lat, lng, accuracyM }: DevicePosition): void {
  if (monotonicNow() - loggedAt < logEveryMs) return;
  loggedAt = monotonicNow();
  const accuracy = accuracyM === null ? '?' : `${Math.round(accuracyM)}m`;
  logWalk('geo', `fix src=${source} acc=${accuracy} at=${lat.toFixed(3)},${lng.toFixed(3)}`);
}

const finite = (value: number | null) => (value !== null && Number.isFinite(value) ? value : null);

function placeOf(source: 'gps' | 'lastKnown', position: DevicePosition) {
  const { lat, lng, accuracyM, mocked } = position;
  const heading = finite(position.headingDeg);
  const headingDeg = heading !== null && heading >= 0 ? heading : null;
  return {
    coords: { lat, lng },
    fixMeta: { source, accuracyM: finite(accuracyM), mocked, headingDeg },
  };
}

/**
 * Locates and follows the player in runs: the last known position, then a fresh one, then a watch.
 * A new run ends the previous one. If the device returns no position, an approximate one from the
 * network is used. `note` receives whatever has changed.
 */
export function createLocator(note: (part: Partial<Position>) => void) {
  let live = false;
  let run = 0;
  let startedAt = 0;
  /** The permission of the current run; null until it is known. */
  let allowed: GeoAccess | null = null;
  let canAskAgain = true;
  let fixedAt = Number.NEGATIVE_INFINITY;
  let stopWatch = () => {};
  let silence: ReturnType<typeof setTimeout> | undefined;

  const endRun = () => {
    run += 1;
    clearTimeout(silence);
    stopWatch();
    stopWatch = () => {};
  };

  const take = (source: 'gps' | 'lastKnown', position: DevicePosition) => {
    if (!Number.isFinite(position.lat) || !Number.isFinite(position.lng)) return;
    fixedAt = monotonicNow();
    clearTimeout(silence);
    logFix(source, position);
    note({ ...placeOf(source, position), current: true, unresolved: false });
  };

  /** An approximate position never replaces a GPS position that is still recent. */
  const wantsRoughPlace = () => live && monotonicNow() - fixedAt >= GEO_LAST_KNOWN_MAX_AGE_MS;

  const locateRoughly = async (): Promise<boolean> => {
    if (!wantsRoughPlace()) return false;
    note({ unresolved: false });
    const coords = await networkPosition();
    if (!wantsRoughPlace()) return false;
    if (!coords) {
      note({ unresolved: true });
      return false;
    }
    const fixMeta = { source: 'ip', accuracyM: null, mocked: false, headingDeg: null } as const;
    note({ coords, fixMeta, current: true });
    return true;
  };

  const follow = async (isCurrent: () => boolean) => {
    // Some phones accept a request and never respond. Even an old GPS position is then better than
    // an approximate one.
    if (fixedAt === Number.NEGATIVE_INFINITY) silence = setTimeout(locateRoughly, GEO_SILENCE_MS);
    const remembered = await location
      .lastKnown({
        maxAgeMs: GEO_LAST_KNOWN_MAX_AGE_MS,
        requiredAccuracyM: GEO_LAST_KNOWN_REQUIRED_ACCURACY_M,
      })
      .catch(() => null);
    if (!isCurrent()) return;
    if (remembered) take('lastKnown', remembered);

    const fresh = await location.current().catch(() => null);
    if (!isCurrent()) return;
    if (fresh) take('gps', fresh);

    const everyStep = {
      distanceM: GEO_WATCH_DISTANCE_INTERVAL_M,
      timeMs: GEO_WATCH_TIME_INTERVAL_MS,
    };
    try {
      const stop = await location.watch(everyStep, (position) => {
        if (isCurrent()) take('gps', position);
      });
      if (isCurrent()) stopWatch = stop;
      else stop();
    } catch {
      if (isCurrent()) await locateRoughly();
    }
  };

  /** `isTold`: the player has just read in the introduction what is missing without a position. */
  const start = async (request: PermissionSource['request'], isTold = false) => {
    endRun();
    const mine = run;
    const isCurrent = () => run === mine;
    startedAt = monotonicNow();
    allowed = null;
    // The player may have moved since the last position.
    note({ current: false });

    const source = { get: location.getPermission, request };
    const permission = await ensureForegroundPermission(source).catch(() => null);
    markGeoPermissionSettled();
    const access = permission && (await accessOf(permission));
    if (!isCurrent()) return;
    if (permission && access) {
      canAskAgain = permission.canAskAgain;
      allowed = access;
      note({ permission: access });
    }
    if (access && access !== 'denied') return follow(isCurrent);
    const given = permission !== null && isGiven(permission);
    logWalk('geo', given ? 'services off' : `permission ${permission?.status ?? 'unanswered'}`);
    if (permission && !given && !isTold) explainDenial();
    await locateRoughly();
  };

  /**
   * Restarts without a permission dialog. Only the first run of a screen and the player's own press
   * may show one.
   */
  const startAgain = () => start(location.getPermission);

  const recheck = async (returned: boolean) => {
    const held = await heldPermission();
    const now = held && (await accessOf(held));
    if (!live || now === null) return;
    const switched = allowed !== null && allowed !== now;
    const isOld = monotonicNow() - startedAt >= GEO_RESUME_MIN_INTERVAL_MS;
    if (switched || (returned && isOld && allowed !== 'denied')) await startAgain();
  };

  return {
    start: () => {
      live = true;
      // The player may have just denied the permission in the introduction. Do not ask again when
      // the map opens.
      const isAnswered = useGeoPermissionGate.getState().settled;
      void start(isAnswered ? location.getPermission : location.requestPermission, isAnswered);
    },
    /**
     * The last screen also clears the stored position, so the next one accepts even an approximate
     * position.
     */
    stop: () => {
      live = false;
      fixedAt = Number.NEGATIVE_INFINITY;
      endRun();
    },
    /** The player has returned to the app. The position may be old, or the permission revoked. */
    playerReturned: () => recheck(true),
    /** Location may have been switched on or off. */
    switchesChanged: () => recheck(false),
    locateRoughly,

    /** Opens the dialog or the settings where the player can allow or switch on location. */
    askPlayer: async () => {
      const held = await heldPermission();
      if (held && isGiven(held) && !(await servicesOn())) {
        await switchLocationOn();
        return recheck(false);
      }
      if (held?.status === 'granted') return recheck(false);
      if (!canAskAgain && held?.status !== 'approximate') return openAppSettings();
      const answer = await location.requestPermission().catch(() => null);
      markGeoPermissionSettled();
      if (!live) return;
      if (answer) canAskAgain = answer.canAskAgain;
      if (answer && isGiven(answer)) void startAgain();
      else if (answer) note({ permission: 'denied' });
      if (answer?.status !== 'granted' && !answer?.canAskAgain) await openAppSettings();
    },
  };
}
