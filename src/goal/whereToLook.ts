import type { CollectionAnswer, TaxonId } from '@/contract/album';
import type { LatLng } from '@/contract/calls';
import type { Silhouette } from '@/contract/card';
import type { WhereToLookAnswer, WhereToLookPoint } from '@/contract/whereToLook';
import { isValidPosition } from '@/points/geo';
import { liveDistanceM } from '@/points/reach';

const WHERE_TO_LOOK_REANCHOR_M = 100;

/** "noPosition": the server does not know the player's position. */
export type WhereToLookPointsResult =
  { kind: 'ok'; data: WhereToLookAnswer } | { kind: 'noPosition' };

type Result = WhereToLookPointsResult | null | undefined;

/**
 * The position around which points are requested. It follows the player in steps of 100 m, to save
 * requests.
 */
export function nextAnchor(
  previous: LatLng | null,
  coords: LatLng | null,
  leastM = WHERE_TO_LOOK_REANCHOR_M,
): LatLng | null {
  if (!coords || !isValidPosition(coords)) return previous;
  const isNear = previous !== null && liveDistanceM(previous, coords) < leastM;
  return isNear ? previous : { lat: coords.lat, lng: coords.lng };
}

const awayM = ({ distanceM }: WhereToLookPoint) => distanceM ?? Number.MAX_VALUE;

export const nearestWhereToLookPoints = (points: readonly WhereToLookPoint[], most: number) =>
  [...points].sort((one, other) => awayM(one) - awayM(other)).slice(0, Math.max(0, most));

export function whereToLookPointIds(result: Result): ReadonlySet<string> | null {
  const points = result?.kind === 'ok' ? result.data.points : [];
  return points.length > 0 ? new Set(points.map(({ id }) => id)) : null;
}

type WhereToLookSubline =
  | { kind: 'points'; count: number; nearestM: number | null }
  | { kind: 'none'; farKm: number | null }
  | { kind: 'empty' };

export function whereToLookSubline(result: Result): WhereToLookSubline {
  if (result?.kind !== 'ok') return { kind: 'empty' };
  const { count, points, nearestFindKm } = result.data;
  if (count > 0) {
    const [nearest] = nearestWhereToLookPoints(points, 1);
    return { kind: 'points', count, nearestM: nearest?.distanceM ?? null };
  }
  const farKm = nearestFindKm == null ? null : Math.max(1, Math.round(nearestFindKm));
  return { kind: 'none', farKm };
}

/** The creature's silhouette, or null if the album has none. */
export function silhouetteFromCollection(
  collection: CollectionAnswer | null | undefined,
  taxonId: TaxonId,
): Silhouette | null {
  const cells = collection?.albums?.current?.volumes.flatMap((volume) => volume.cells) ?? [];
  return cells.find((cell) => cell.taxonId === taxonId)?.silhouette ?? null;
}
