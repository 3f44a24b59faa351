import { seededRandom } from '../world/chance.ts';
import { createBoundedCache } from '../world/createBoundedCache.ts';
import { metresPerDegree, sheetOf, toPlan, toPosition } from '../world/plan.ts';
import { type Position, radians } from '../world/position.ts';
import { lastRow, quarterSizeM, riverRowNear, type Spot } from '../world/town/quarter.ts';
import { cities } from './cities.ts';
import type { Bounds } from './tileFrame.ts';
import { range } from './tileWindow.ts';

/** `middle` and `reach` are in quarters. */
export type Town = {
  sheet: number;
  square: Spot;
  middle: Spot;
  reach: number;
  place: Position;
};

/** Size of a grid square in quarters. Each square has at most one town. */
const squareSize = 12;
const [smallest, largest] = [2.2, 10];
/** Minimum distance from the edge of the sheet, in units of the town's reach. */
const edgeRoom = 1.1;

const squareOf = (place: number) => Math.floor(place / squareSize);
const keyOf = (sheet: number, [column, row]: Spot) => `${sheet}.${column}.${row}`;

/** The start position in the browser. */
const home: Position = { lat: 50.7252, lng: -2.9366 };

/** There is a town at the position of each real city. */
const realCities = new Map(
  [...cities, home].map((city) => {
    const { sheet, x, y } = toPlan(city);
    const middle: Spot = [x / quarterSizeM, y / quarterSizeM];
    return [keyOf(sheet, [squareOf(middle[0]), squareOf(middle[1])]), middle];
  }),
);

/** Makes some regions more densely populated than others. */
const settledShare = (sheet: number, [x, y]: Spot) =>
  0.6 + 0.4 * Math.sin(x / 17 + sheet) * Math.sin(y / 13 + 2 * sheet);

const markets = createBoundedCache<Town | null>(20_000);

/** The candidate for a town in a square, mostly near a river. Large ones are rare. */
const marketIn = (sheet: number, square: Spot): Town | null =>
  markets(keyOf(sheet, square), () => {
    if (square[1] < 0 || square[1] > squareOf(lastRow)) return null;
    const chance = seededRandom('market', sheet, ...square);
    const city = realCities.get(keyOf(sheet, square));
    const [x, wild] = [(square[0] + chance()) * squareSize, (square[1] + chance()) * squareSize];
    if (!city && chance() > settledShare(sheet, [x, wild])) return null;
    const reach = city ? largest : smallest + (largest - smallest) * chance() ** 3;
    const y = chance() < 0.75 ? riverRowNear(wild) + 0.2 + chance() * 0.6 : wild;
    const room = reach * edgeRoom;
    const middle: Spot = [
      city?.[0] ?? x,
      Math.max(room, Math.min(lastRow + 1 - room, city?.[1] ?? y)),
    ];
    const [east, north] = [middle[0] * quarterSizeM, middle[1] * quarterSizeM];
    return { sheet, square, middle, reach, place: toPosition({ sheet, x: east, y: north }) };
  });

const around = (square: Spot, squares: number): Spot[] =>
  range(square[0] - squares, square[0] + squares).flatMap((column) =>
    range(square[1] - squares, square[1] + squares).map((row): Spot => [column, row]),
  );

const towns = createBoundedCache<Town | null>(20_000);

/** Drops candidates that are too close to a larger one. */
const townIn = (sheet: number, square: Spot): Town | null =>
  towns(keyOf(sheet, square), () => {
    const town = marketIn(sheet, square);
    if (!town) return null;
    const isLost = around(square, 3).some((other) => {
      const rival = marketIn(sheet, other);
      if (!rival || rival.reach <= town.reach) return false;
      return distance(rival.middle, town.middle) < 1.35 * (rival.reach + town.reach) + 1.5;
    });
    return isLost ? null : town;
  });

export const distance = (a: Spot, b: Spot) => Math.hypot(a[0] - b[0], a[1] - b[1]);

/** All towns with their centre inside the bounds, or at most `beside` metres outside. */
export function townsIn({ south, west, north, east }: Bounds, beside: number): Town[] {
  const up = beside / metresPerDegree;
  const across = up / Math.max(0.02, Math.cos(radians((south + north) / 2)));
  const [least, most] = [
    { lat: south - up, lng: west - across },
    { lat: north + up, lng: east + across },
  ];
  return range(sheetOf(least.lat), sheetOf(most.lat)).flatMap((sheet) => {
    const [from, to] = [toPlan(least, sheet), toPlan(most, sheet)];
    const isIn = ({ place: { lat, lng } }: Town) =>
      lat >= least.lat && lat <= most.lat && lng >= least.lng && lng <= most.lng;
    // A town near a river can be slightly outside its square.
    const squares = (first: number, last: number) =>
      range(squareOf(first / quarterSizeM) - 1, squareOf(last / quarterSizeM) + 1);
    const rows = squares(from.y, to.y);
    return squares(from.x, to.x)
      .flatMap((column) => rows.map((row) => townIn(sheet, [column, row])))
      .filter((town): town is Town => town !== null && isIn(town));
  });
}

const nearTowns = createBoundedCache<Town[]>(5000);

/** The town's radius in one direction. */
export const reachTowards = ({ reach, square }: Town, angle: number): number =>
  reach * (1 + 0.22 * Math.sin(3 * angle + square[0]) + 0.12 * Math.sin(7 * angle + square[1]));

/** How deep inside a town a place is: 1 at the centre, 0 at the last houses, negative outside. */
export function townDepth(sheet: number, place: Spot): number {
  const square: Spot = [squareOf(place[0]), squareOf(place[1])];
  const near = nearTowns(keyOf(sheet, square), () =>
    around(square, 2).flatMap((other) => townIn(sheet, other) ?? []),
  );
  return near.reduce((deepest, town) => {
    const [east, north] = [place[0] - town.middle[0], place[1] - town.middle[1]];
    const reach = reachTowards(town, Math.atan2(north, east));
    return Math.max(deepest, 1 - Math.hypot(east, north) / reach);
  }, Number.NEGATIVE_INFINITY);
}
