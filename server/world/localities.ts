import { pick, seededRandom } from './chance.ts';
import { createBoundedCache } from './createBoundedCache.ts';
import { type Genus, generaOfLayer } from './genera.ts';
import { type PlanPoint, toPlan, toPosition } from './plan.ts';
import { bearingDeg, distanceM, type Position } from './position.ts';
import { townNames } from './town/names.ts';

/** A place where a genus was found. */
type Locality = Genus['site'];

const districtSizeM = 40_000;
/**
 * If a genus has a recorded find within this distance of the district's centre, none is invented.
 */
const recordedWithinM = 70_000;

type District = Pick<PlanPoint, 'sheet'> & { column: number; row: number };

const placeIn = ({ sheet, column, row }: District, [u, v]: [number, number]): Position =>
  toPosition({ sheet, x: (column + u) * districtSizeM, y: (row + v) * districtSizeM });

/**
 * The data has one place per genus, mostly on another continent, so each district gets invented
 * quarries. Genera that are known from only a few places keep their real one.
 */
function localityIn(district: District, { id, site, places }: Genus): Locality {
  const isNear = distanceM(placeIn(district, [0.5, 0.5]), site) <= recordedWithinM;
  if (isNear || places !== null) return site;
  const { sheet, column, row } = district;
  const chance = seededRandom('locality', id, sheet, column, row);
  return {
    ...site,
    ...placeIn(district, [chance(), chance()]),
    number: 100_000 + Math.floor(chance() * 900_000),
    name: `${pick(townNames, chance).en} quarry`,
    formation: null,
  };
}

const localitiesOfLayer = createBoundedCache<Map<string, Locality>>(500);

/** The nearest find of each genus of a layer. */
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

/** Finds farther away than this are ignored. */
const nearM = 100_000;

/** Ids of the layer's genera that were found nearby, nearest first. */
export const foundNear = (position: Position, layerId: string): string[] =>
  [...localitiesNear(position, layerId)]
    .map(([id, locality]) => ({ id, distance: distanceM(position, locality) }))
    .filter(({ distance }) => distance <= nearM)
    .sort((a, b) => a.distance - b.distance)
    .map(({ id }) => id);

export function distanceToFind(from: Position, genus: Genus) {
  const locality = localityNear(from, genus);
  return {
    meters: Math.round(distanceM(from, locality)),
    bearingDeg: Math.round(bearingDeg(from, locality)) % 360,
  };
}
