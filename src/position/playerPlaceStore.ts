import { createPhoneStore } from '@/foundation/phoneStore';
import { type FixMeta, isFixTrustworthy } from '@/points/fix';
import type { LatLng } from '@/points/geo';

/**
 * What the phone tells the app. "approximate": the area, which is too wide to scan in. "denied": nothing, since
 * the player has refused, or has switched the phone's location off.
 */
export type GeoAccess = 'granted' | 'approximate' | 'denied';
export type GeoPermission = 'unknown' | GeoAccess;

/** Where the player is, as far as the phone knows. */
type Position = {
  coords: LatLng | null;
  fixMeta: FixMeta | null;
  permission: GeoPermission;
  /** Found since the player was last looked for. */
  current: boolean;
  /** Not even a rough position could be found. */
  unresolved: boolean;
};

export type PlayerPlace = Position & {
  /** Good enough to scan with. */
  trusted: boolean;
};

const nowhere: PlayerPlace = {
  coords: null,
  fixMeta: null,
  permission: 'unknown',
  current: false,
  unresolved: false,
  trusted: false,
};

export const usePlayerPlace = createPhoneStore<PlayerPlace>(() => nowhere);

export function notePosition(part: Partial<Position>): void {
  usePlayerPlace.setState((held) => {
    const { permission, fixMeta, current } = { ...held, ...part };
    // The last position stays on show while another is looked for, and with location switched off.
    const follows = permission === 'granted' || permission === 'unknown';
    return { ...part, trusted: follows && current && isFixTrustworthy(fixMeta) };
  });
}

export const forgetPosition = (): void => usePlayerPlace.setState(nowhere, true);
