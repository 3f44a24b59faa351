import { create } from 'zustand';
import { type FixMeta, isFixTrustworthy } from '@/points/fix';
import type { LatLng } from '@/points/geo';

/** "denied": the player has refused, or has switched the phone's location off. */
export type GeoPermission = 'unknown' | 'granted' | 'denied';

/** Where the player is, as far as the phone knows. */
type Position = {
  coords: LatLng | null;
  fixMeta: FixMeta | null;
  permission: GeoPermission;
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
  unresolved: false,
  trusted: false,
};

export const usePlayerPlace = create<PlayerPlace>(() => nowhere);

export function notePosition(part: Partial<Position>): void {
  usePlayerPlace.setState((held) => {
    const { permission, fixMeta } = { ...held, ...part };
    // With location switched off, the last position stays on show; the player may have left it.
    return { ...part, trusted: permission !== 'denied' && isFixTrustworthy(fixMeta) };
  });
}

export const forgetPosition = (): void => usePlayerPlace.setState(nowhere, true);
