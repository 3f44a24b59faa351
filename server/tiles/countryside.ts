import { seededRandom } from '../world/chance.ts';
import { createBoundedCache } from '../world/createBoundedCache.ts';
import { bent, crossing, type Quarter, type Spot } from '../world/town/quarter.ts';
import { ground } from './quarterFeatures.ts';
import { hasRoad } from './roads.ts';
import { addLine, addPolygon, type Layers, range, type Window } from './tileWindow.ts';
import { townDepth } from './towns.ts';

const villageShare = 0.05;
/** Depth in a town from which country roads end and streets begin. */
const atItsEdge = 0.3;

type Setting = 'town' | 'village' | 'land';

const settings = createBoundedCache<Setting>(20_000);

/** Whether a quarter has houses, or only fields and lanes. */
export const settingOf = (sheet: number, column: number, row: number): Setting =>
  settings(`${sheet}.${column}.${row}`, () => {
    const depth = townDepth(sheet, [column + 0.5, row + 0.5]);
    if (depth > atItsEdge) return 'town';
    const isVillage = depth <= 0 && seededRandom('village', sheet, column, row)() < villageShare;
    // Keep country roads free of houses.
    if ((depth <= 0 && !isVillage) || hasRoad(sheet, column, row)) return 'land';
    return isVillage ? 'village' : 'town';
  });

/** The parts of a road that are inside towns. */
export function withinTowns(sheet: number, places: readonly Spot[]): Spot[][] {
  const pieces: Spot[][] = [[]];
  for (const place of places) {
    if (townDepth(sheet, place) > 0) pieces.at(-1)!.push(place);
    else if (pieces.at(-1)!.length > 0) pieces.push([]);
  }
  return pieces.filter((piece) => piece.length > 1);
}

const woodEvery = 4;
const woodShare = 0.62;
const woodCorners = 40;

/** Adds woods between the towns. They look the same at all zoom levels. */
export function addWoods(layers: Layers, { sheet, columns, rows, onTile }: Window): void {
  // Include woods from outside that reach into the tile.
  const near = (places: readonly number[]) =>
    range((places[0] ?? 0) - woodEvery, (places.at(-1) ?? -1) + woodEvery).filter(
      (place) => place % woodEvery === 0,
    );
  for (const column of near(columns)) {
    for (const row of near(rows)) {
      const chance = seededRandom('wood', sheet, column, row);
      if (chance() > woodShare) continue;
      const [x, y] = [column + chance() * woodEvery, row + chance() * woodEvery];
      const [size, slow, fast, wide] = [
        0.9 + chance() * 1.5,
        chance() * 6.28,
        chance() * 6.28,
        0.8 + chance() * 0.7,
      ];
      const edge = range(0, woodCorners - 1).map((corner): Spot => {
        const angle = (corner / woodCorners) * 2 * Math.PI;
        const bulge = 0.24 * Math.sin(2 * angle + slow) + 0.13 * Math.sin(5 * angle + fast);
        const reach = size * (1 + bulge + 0.06 * Math.sin(11 * angle + slow));
        return [x + Math.cos(angle) * reach * wide, y + Math.sin(angle) * reach];
      });
      const isBuiltUp = edge.some((place, i) => i % 5 === 0 && townDepth(sheet, place) > 0);
      if (isBuiltUp || townDepth(sheet, [x, y]) > 0) continue;
      const spots = edge.map((place) => onTile(crossing(sheet, ...place)));
      addPolygon(layers, 'landcover', spots, { class: 'wood' });
    }
  }
}

const meadowShare = 0.34;
/** Distance between a meadow and the lanes around it, as a fraction of the quarter. */
const hedge = 0.012;

/** Adds fields and meadows, with lanes where a town has its streets. */
export function addFields(layers: Layers, window: Window, home: Quarter): void {
  const { onTile, tile } = window;
  for (const [i, { u0, u1, v0, v1 }] of home.blocks.entries()) {
    if (seededRandom('meadow', home.key, i)() > meadowShare) continue;
    const field = ground(home, [u0 + hedge, v0 + hedge], [u1 - hedge, v1 - hedge]);
    addPolygon(layers, 'landcover', field.map(onTile), { class: 'grass' });
  }
  if (tile.z < 13) return;
  for (const { from, to } of [...home.streets, ...home.paths]) {
    addLine(layers, 'transportation', bent(home, from, to).map(onTile), { class: 'path' });
  }
}
