import type { LatLng } from '@/contract/calls';
import { createPhoneStore } from '@/foundation/phoneStore';
import { type FixMeta, isFixTrustworthy } from '@/points/fix';

/**
 * The app's access to the position. "approximate": only an area, too large to scan in. "denied":
 * none, because the permission is denied or location is switched off.
 */
export type GeoAccess = 'granted' | 'approximate' | 'denied';
export type GeoPermission = 'unknown' | GeoAccess;

export type Position = {
  coords: LatLng | null;
  fixMeta: FixMeta | null;
  permission: GeoPermission;
  /** Found since the last search started. */
  current: boolean;
  /** Not even an approximate position could be found. */
  unresolved: boolean;
};

export type PlayerPosition = Position & {
  /** Precise and recent enough to scan. */
  trusted: boolean;
};

const nowhere: PlayerPosition = {
  coords: null,
  fixMeta: null,
  permission: 'unknown',
  current: false,
  unresolved: false,
  trusted: false,
};

export const usePlayerPosition = createPhoneStore<PlayerPosition>(() => nowhere);

export function notePosition(part: Partial<Position>): void {
  usePlayerPosition.setState((held) => {
    const { permission, fixMeta, current } = { ...held, ...part };
    // The last position is still shown while a new one is being determined or location is off, but
    // it is not trusted.
    const follows = permission === 'granted' || permission === 'unknown';
    return { ...part, trusted: follows && current && isFixTrustworthy(fixMeta) };
  });
}

export const forgetPosition = (): void => usePlayerPosition.setState(nowhere, true);
