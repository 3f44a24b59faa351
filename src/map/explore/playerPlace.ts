import { type FixMeta, isFixTrustworthy } from '@/points/fix';
import type { LatLng } from '@/points/geo';
import type { GeoPermission } from './locatorActions';

/** Where the player is, as far as the phone knows. */
export type PlayerPlace = {
  coords: LatLng | null;
  fixMeta: FixMeta | null;
  /** Good enough to scan with. */
  trusted: boolean;
};

type Position = Pick<PlayerPlace, 'coords' | 'fixMeta'> & { permission: GeoPermission };

export function playerPlaceOf({ coords, fixMeta, permission }: Position): PlayerPlace {
  // With location switched off, the last position stays on show; the player may have left it.
  const trusted = permission !== 'denied' && isFixTrustworthy(fixMeta);
  return { coords, fixMeta, trusted };
}
