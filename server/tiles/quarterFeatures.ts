/*
 * Adds the shapes and names of one quarter to a tile's layers: greens and water, streets and
 * paths, then grass and buildings block by block. Shapes are worked out in the quarter's own
 * coordinates, where each side runs from 0 to 1, and window.onTile turns them into tile units
 * last. The add functions share no state but the layers they append to. addGreen and addStreets
 * also hold back finer detail by zoom.
 */
import { seededRandom } from '../world/chance.ts';
import { bent, type Quarter, riverBanks, type Spot } from '../world/town/quarter.ts';
import { housesOf } from './buildings.ts';
import {
  addLine,
  addName,
  addPolygon,
  type Layers,
  type Names,
  range,
  type Window,
} from './tileWindow.ts';

/** An irregular round shape. */
function blob(home: Quarter, u: number, v: number, size: number): Spot[] {
  // Seeded by the quarter and u, so each tile that shows the shape gets the same outline.
  const chance = seededRandom('blob', home.key, u);
  const [slow, fast] = [chance() * 6.28, chance() * 6.28];
  return range(0, 27).map((i) => {
    const angle = (i / 28) * 2 * Math.PI;
    // The radius stays between 0.74 and 1.26 of size. Whole multiples of the angle let the last
    // point meet the first without a step.
    const radius =
      size * (1 + 0.18 * Math.sin(angle * 2 + slow) + 0.08 * Math.sin(angle * 3 + fast));
    return home.at(u + Math.cos(angle) * radius * 1.2, v + Math.sin(angle) * radius);
  });
}

/** A rectangle in the quarter's coordinates, with sides that bend like the streets. */
export function ground(home: Quarter, [west, south]: Spot, [east, north]: Spot): Spot[] {
  // Each side starts at the corner where the one before ended; another order would make the ring
  // cross itself.
  return [
    ...bent(home, [west, south], [east, south]),
    ...bent(home, [east, south], [east, north]),
    ...bent(home, [east, north], [west, north]),
    ...bent(home, [west, north], [west, south]),
  ];
}

const parkEdge = 0.02;

/** Adds parks with lakes, and meadows along the river. */
export function addGreen(layers: Layers, window: Window, home: Quarter, names: Names): void {
  const put = (spots: Spot[], tags: { class: string }, layer: string) =>
    addPolygon(layers, layer, spots.map(window.onTile), tags);
  const grass = { class: 'grass' };
  if (home.kind === 'river') {
    const [south, north] = riverBanks;
    put(ground(home, [0, south], [1, north]), grass, 'landcover');
  }
  if (home.kind !== 'park' || !home.green) return;
  const { name, lake } = home.green;
  put(ground(home, [parkEdge, parkEdge], [1 - parkEdge, 1 - parkEdge]), grass, 'landcover');
  if (lake) put(blob(home, lake.u, lake.v, lake.size), { class: 'lake' }, 'water');
  if (window.tile.z < 12) return;
  const place = { class: 'neighbourhood', ...names(name) };
  addName(layers, 'place', window.onTile(home.at(0.5, 0.82)), place);
  if (!lake) return;
  addName(layers, 'water_name', window.onTile(home.at(lake.u, lake.v)), names(lake.name));
}

/** At low zoom levels, only streets longer than this fraction of their quarter are shown. */
const longStreet = 0.6;

export function addStreets(layers: Layers, window: Window, home: Quarter, names: Names): void {
  const { z } = window.tile;
  const detailed = z >= 14;
  for (const { from, to, name } of home.streets) {
    // A street from [0.2, 0.5] to [0.7, 0.5] is 0.5 long, so it is left out below zoom 13.
    if (z < 13 && Math.hypot(to[0] - from[0], to[1] - from[1]) < longStreet) continue;
    const spots = bent(home, from, to).map(window.onTile);
    addLine(layers, 'transportation', spots, { class: 'minor' });
    if (detailed) addLine(layers, 'transportation_name', spots, { class: 'minor', ...names(name) });
  }
  for (const { from, to } of detailed ? home.paths : []) {
    const spots = bent(home, from, to).map(window.onTile);
    addLine(layers, 'transportation', spots, { class: 'path' });
  }
}

/** Width of the pavement around greens, as a fraction of the quarter. */
const pavement = 0.014;

export function addBlocks(layers: Layers, window: Window, home: Quarter): void {
  for (const [i, block] of home.blocks.entries()) {
    const { u0, u1, v0, v1, use } = block;
    if (use === 'green') {
      // Inset on both sides: a block from 0.1 to 0.4 has grass from 0.114 to 0.386.
      const spots = ground(home, [u0 + pavement, v0 + pavement], [u1 - pavement, v1 - pavement]);
      addPolygon(layers, 'landcover', spots.map(window.onTile), { class: 'grass' });
    }
    // The index counts all blocks, green ones too; filtering the list first would pass other
    // numbers to housesOf.
    for (const house of housesOf(home, block, i)) {
      addPolygon(layers, 'building', house.map(window.onTile), {});
    }
  }
}
