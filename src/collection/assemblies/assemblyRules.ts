import type { LatLng } from '@/contract/calls';
import type { AssembliesAnswer, Assembly } from '@/contract/card';
import { radians } from '@/points/geo';
import { liveDistanceM } from '@/points/reach';
import { assemblyPlateSide, partSlotSide, space, touchMin } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { assembliesScreen } from '@/tokens/screens';

/** The map shows the distance to the nearest unfinished creature only up to this limit. */
export const ASSEMBLIES_PLATE_DISTANCE_MAX_M = 50_000;

export const assembliesCount = (answer: AssembliesAnswer | null | undefined): number | null =>
  answer?.total ?? null;

/** Where the first part was found. The others are nearby, in the same rock. */
export const assemblyStart = ({ startLat, startLng }: Assembly): LatLng => ({
  lat: startLat,
  lng: startLng,
});

/** Initial bearing of the great circle, clockwise from north. */
export function initialBearingDeg(from: LatLng, to: LatLng): number {
  const [lat1, lat2] = [radians(from.lat), radians(to.lat)];
  const turn = radians(to.lng - from.lng);
  const east = Math.sin(turn) * Math.cos(lat2);
  const north = Math.cos(lat1) * Math.sin(lat2) - Math.sin(lat1) * Math.cos(lat2) * Math.cos(turn);
  return ((Math.atan2(east, north) * 180) / Math.PI + 360) % 360;
}

/** Nearest first. Without a position, latest first. */
export function sortAssemblies(items: readonly Assembly[], position: LatLng | null): Assembly[] {
  const rank = (item: Assembly) =>
    position ? liveDistanceM(position, assemblyStart(item)) : -(Date.parse(item.updatedAt) || 0);
  return items
    .map((item) => ({ item, rank: rank(item) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ item }) => item);
}

export function nearestAssemblyMeters(
  items: readonly Assembly[],
  position: LatLng | null,
): number | null {
  if (!position) return null;
  const distances = items.map((item) => liveDistanceM(position, assemblyStart(item)));
  const nearest = Math.min(...distances.filter(Number.isFinite));
  return Number.isFinite(nearest) ? nearest : null;
}

const { block } = assembliesScreen;
const headHeight = 2 * block.pad + assemblyPlateSide;
const barHeight = block.barGap + lineHeight.tag;
const footHeight = block.footGap + touchMin;

/** Height of a creature's block. Its parts are in two columns. */
export function assemblyBlockHeight(partsRequired: number): number {
  const rows = Math.max(1, Math.ceil(partsRequired / 2));
  const plan = block.planGap + rows * partSlotSide + (rows - 1) * space.sm;
  return headHeight + barHeight + plan + footHeight;
}
