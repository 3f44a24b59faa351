import { pick, seededChance } from './chance.ts';
import { type Genus, generaOfLayer } from './genera.ts';
import { keepLatest } from './keepLatest.ts';
import { type PlanPoint, toPlan, toPosition } from './plan.ts';
import { bearingDeg, distanceM, type Position } from './position.ts';
import { townNames } from './town/names.ts';

/** Where a genus was really found. */
type Locality = Genus['site'];

const districtSizeM = 40_000;
/** From the middle of a district: a recorded find within it is made up nowhere else. */
const recordedWithinM = 70_000;

type District = Pick<PlanPoint, 'sheet'> & { column: number; row: number };

const placeIn = ({ sheet, column, row }: District, [u, v]: [number, number]): Position =>
  toPosition({ sheet, x: (column + u) * districtSizeM, y: (row + v) * districtSizeM });

/**
 * The record knows one place of each genus, mostly on another continent. So every district of this world has
 * quarries of its own. What is known from a few places only was found there and nowhere else.
 */
function localityIn(district: District, { id, site, places }: Genus): Locality {
  const isNear = distanceM(placeIn(district, [0.5, 0.5]), site) <= recordedWithinM;
  if (isNear || places !== null) return site;
  const { sheet, column, row } = district;
  const chance = seededChance('locality', id, sheet, column, row);
  return {
    ...site,
    ...placeIn(district, [chance(), chance()]),
    number: 100_000 + Math.floor(chance() * 900_000),
    name: `${pick(townNames, chance).en} quarry`,
    formation: null,
  };
}

const localitiesOfLayer = keepLatest<Map<string, Locality>>(500);

/** Of each genus of a layer, the find that lies nearest to a position. */
function localitiesNear(position: Position, layerId: string): Map<string, Locality> {
  const { sheet, x, y } = toPlan(position);
  const [column, row] = [Math.floor(x / districtSizeM), Math.floor(y / districtSizeM)];
  return localitiesOfLayer(`${layerId}|${sheet}|${column}|${row}`, () => {
    const own = generaOfLayer(layerId);
    return new Map(own.map((one) => [one.id, localityIn({ sheet, column, row }, one)]));
  });
}

export const localityNear = (position: Position, { layerId, id }: Genus): Locality =>
  localitiesNear(position, layerId).get(id)!;

/** Farther away, a find says nothing of the ground here. */
const nearM = 100_000;

/** The genera of a layer that were found around a position, the nearest first. */
export const foundNear = (position: Position, layerId: string): string[] =>
  [...localitiesNear(position, layerId)]
    .map(([id, locality]) => ({ id, distance: distanceM(position, locality) }))
    .filter(({ distance }) => distance <= nearM)
    .sort((a, b) => a.distance - b.distance)
    .map(({ id }) => id);

export function findDistance(from: Position, genus: Genus) {
  const locality = localityNear(from, genus);
  return {
    meters: Math.round(distanceM(from, locality)),
    bearingDeg: Math.round(bearingDeg(from, locality)) % 360,
  };
}
