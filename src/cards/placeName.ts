import type { Names, PlaceName } from '@/contract/card';
import { nameIn } from './taxonNames';

/** The name of a place, and how the point relates to the named feature. */
export type PlaceNameVM = { name: string; localized: Names; kind: string } & (
  | { level: 'nearby'; distanceM: number; bearing: { known: false } | { known: true; deg: number } }
  | { level: 'site' }
  | { level: Exclude<PlaceName['level'], 'nearby' | 'site'>; adminLevel: number | null }
);

/** Null without a usable name. A nearby feature also needs a distance. */
export function placeNameOf(record: PlaceName | null | undefined): PlaceNameVM | null {
  const name = record?.name.trim();
  if (!record || !name) return null;
  const { kind, level } = record;
  const named = { name, localized: record.localized ?? {}, kind };
  if (level === 'site') return { ...named, level };
  if (level !== 'nearby') {
    const { adminLevel } = record;
    return {
      ...named,
      level,
      adminLevel: adminLevel === undefined ? null : Math.trunc(adminLevel),
    };
  }
  const { distanceM, bearingDeg: deg } = record;
  if (distanceM === undefined) return null;
  const bearing =
    deg === undefined
      ? { known: false as const }
      : { known: true as const, deg: ((deg % 360) + 360) % 360 };
  return { ...named, level, distanceM, bearing };
}

export function placeDisplayName(
  { localized, name }: Pick<PlaceNameVM, 'localized' | 'name'>,
  language: string,
): string {
  return nameIn(localized, language) || name;
}

/** The name to show for a place, or null if it has none of its own. */
export function placeOwnName(
  nameInfo: PlaceNameVM | null,
  placeName: string | null | undefined,
  language: string,
): string | null {
  return (nameInfo ? placeDisplayName(nameInfo, language) : placeName?.trim()) || null;
}
