import { seededRandom } from '../world/chance.ts';
import { createBoundedCache } from '../world/createBoundedCache.ts';
import { toPlan, toPosition } from '../world/plan.ts';
import type { Position } from '../world/position.ts';
import { crossing, quarterSizeM, type Spot } from '../world/town/quarter.ts';
import type { Bounds } from './tileFrame.ts';
import { range } from './tileWindow.ts';
import { distance, reachTowards, type Town, townsIn } from './towns.ts';

/** A country road between two towns. */
type Road = {
  isMain: boolean;
  /** The centres of both towns, in metres on the sheet of the first one. */
  sheet: number;
  ends: [Spot, Spot];
  /** The part outside the towns. */
  way: Spot[];
};

/** Maximum length in metres. */
const longest = 24_000;
const mainFrom = 4;

const metres = (spot: Spot): Spot => [spot[0] * quarterSizeM, spot[1] * quarterSizeM];
const pointBounds = ({ lat, lng }: Position): Bounds => ({
  south: lat,
  north: lat,
  west: lng,
  east: lng,
});
/** Converts a position from one sheet to another. */
const onSheet = (sheet: number, own: number, [x, y]: Spot): Spot => {
  const point = toPlan(toPosition({ sheet: own, x, y }), sheet);
  return [point.x, point.y];
};

/** The crossing where the road to another town begins. */
function gate(town: Town, sheet: number, towards: Spot): Spot {
  const [x, y] = metres(town.middle);
  const [toX, toY] = onSheet(town.sheet, sheet, towards);
  const angle = Math.atan2(toY - y, toX - x);
  const out = reachTowards(town, angle) * 0.86;
  const [column, row] = [
    Math.round(town.middle[0] + Math.cos(angle) * out),
    Math.round(town.middle[1] + Math.sin(angle) * out),
  ];
  return onSheet(sheet, town.sheet, crossing(town.sheet, column, row));
}

const bendEvery = 160;

/** A slightly winding line between two points. */
function bending(from: Spot, to: Spot, key: string): Spot[] {
  const chance = seededRandom('road', key);
  const length = distance(from, to);
  const [bow, slow, start] = [(chance() - 0.5) * 0.22 * length, 2 + chance() * 2, chance() * 6.28];
  const [aheadX, aheadY] = [(to[0] - from[0]) / length, (to[1] - from[1]) / length];
  const steps = Math.max(2, Math.round(length / bendEvery));
  return range(0, steps).map((step) => {
    const share = step / steps;
    const calm = Math.sin(Math.PI * share);
    const aside = calm * (bow + 0.025 * length * Math.sin(slow * Math.PI * share * 2 + start));
    const along = share * length;
    return [from[0] + aheadX * along - aheadY * aside, from[1] + aheadY * along + aheadX * aside];
  });
}

const nameOf = ({ sheet, square }: Town) => `${sheet}.${square.join('.')}`;

const roads = createBoundedCache<Road[]>(5000);

/**
 * Two towns have a road if no third one is between them. Each road is listed under one of its
 * towns.
 */
const roadsFrom = (town: Town): Road[] =>
  roads(nameOf(town), () => {
    const { sheet } = town;
    const from = metres(town.middle);
    const others = townsIn(pointBounds(town.place), longest)
      .filter((other) => nameOf(other) !== nameOf(town))
      .map((other) => ({ other, at: onSheet(sheet, other.sheet, metres(other.middle)) }));
    return others
      .filter(({ other, at }) => {
        const length = distance(from, at);
        const isBetween = (third: Spot) =>
          Math.max(distance(from, third), distance(at, third)) < length;
        return (
          nameOf(other) > nameOf(town) &&
          length < longest &&
          !others.some((third) => isBetween(third.at))
        );
      })
      .map(({ other, at }) => ({
        isMain: Math.min(town.reach, other.reach) > mainFrom,
        sheet,
        ends: [from, at],
        way: bending(gate(town, sheet, at), gate(other, sheet, from), nameOf(town) + nameOf(other)),
      }));
  });

export const roadsIn = (bounds: Bounds): Road[] => townsIn(bounds, longest).flatMap(roadsFrom);

/** True if a country road passes through a quarter or close to it. */
export const hasRoad = (sheet: number, column: number, row: number): boolean => {
  const [x, y] = crossing(sheet, column + 0.5, row + 0.5);
  const place = toPosition({ sheet, x, y });
  return roadsIn(pointBounds(place)).some((road) => {
    const middle = onSheet(road.sheet, sheet, [x, y]);
    return road.way.some((spot) => distance(spot, middle) < quarterSizeM * 0.6);
  });
};
