import type { TextPair } from '../../src/contract/pouch.ts';
import type { Lang } from '../http/endpoint.ts';
import { seededChance } from '../world/chance.ts';
import { districtNames, townNames } from '../world/town/names.ts';
import {
  avenue,
  crossing,
  isRiverRow,
  type Quarter,
  quarter,
  riverAt,
  riverName,
  type Spot,
} from '../world/town/quarter.ts';
import { addBlocks, addGreen, addStreets } from './quarterFeatures.ts';
import type { TileId } from './tileFrame.ts';
import {
  add,
  addName,
  type Layers,
  line,
  type Names,
  polygon,
  range,
  type Window,
  windowsOf,
} from './tileWindow.ts';
import { tileExtent } from './vectorTile.ts';

/** From far above only some of the main avenues show. */
const highwayEvery: Record<number, number> = { 8: 48, 9: 24, 10: 12, 11: 8 };
/** Roads and rivers that run through many quarters bend as often as the streets beside them. */
const bendsInQuarter = 8;

const spread = (list: readonly number[]) => {
  const [first = 0, last = -1] = [list[0], list.at(-1)];
  return range(first * bendsInQuarter, (last + 1) * bendsInQuarter).map(
    (step) => step / bendsInQuarter,
  );
};

/** Avenues run on across the quarters, so that their names have room. */
function addAvenues(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const put = (across: 'column' | 'row', number: number, spots: Spot[]) => {
    const { kind, name } = avenue(sheet, across, number);
    const isShown =
      kind === 'primary'
        ? number % (highwayEvery[tile.z] ?? 1) === 0
        : tile.z >= (kind === 'secondary' ? 11 : 12);
    if (!isShown) return;
    const points = spots.map(onTile);
    add(layers, 'transportation', line(points, { class: kind }));
    if (tile.z >= 14) {
      add(layers, 'transportation_name', line(points, { class: kind, ...names(name) }));
    }
  };
  const [across, up] = [spread(columns), spread(rows)];
  for (const row of rows) {
    const spots = across.map((column) => crossing(sheet, column, row));
    put('row', row, spots);
  }
  for (const column of columns) {
    const spots = up.map((row) => crossing(sheet, column, row));
    put('column', column, spots);
  }
}

/** Names of a river repeat after so many quarters. */
const nameEvery = 3;
const edge = 100;

const districtQuarters = 3;
const townQuarters = 24;
const farTownQuarters = 72;

function addPlaces(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const put = (every: number, kind: string, list: readonly TextPair[]) => {
    for (const column of columns.filter((item) => item % every === 0)) {
      for (const row of rows.filter((item) => item % every === 0)) {
        const chance = seededChance(kind, sheet, column, row);
        const stray = () => chance() * every * 0.6;
        const at = onTile(crossing(sheet, column + stray(), row + stray()));
        // Neighbours never share a name.
        const turn = (column / every) * 5 + (row / every) * 3 + sheet;
        const name = list[((turn % list.length) + list.length) % list.length]!;
        addName(layers, 'place', at, { class: kind, ...names(name) });
      }
    }
  };
  if (tile.z >= 12) put(districtQuarters, 'suburb', districtNames);
  if (tile.z <= 13) put(tile.z < 10 ? farTownQuarters : townQuarters, 'town', townNames);
}

const railPlace = 0.725;

/** The river, and the railway that keeps to its valley. */
function addRivers(layers: Layers, window: Window, names: Names): void {
  const { sheet, rows, columns, tile, onTile } = window;
  const places = spread(columns);
  for (const row of rows.filter(isRiverRow)) {
    const at = (place: number, share: number) => onTile(crossing(sheet, place, row + share));
    const south = places.map((place) => at(place, riverAt(sheet, place).south));
    const north = places.map((place) => at(place, riverAt(sheet, place).north));
    const river = { class: 'river' };
    if (tile.z >= 12) add(layers, 'water', polygon([...south, ...north.reverse()], river));
    else if (tile.z >= 10) add(layers, 'waterway', line(south, river));
    if (tile.z < 12) continue;
    const rails = places.map((place) => at(place, railPlace));
    add(layers, 'transportation', line(rails, { class: 'rail' }));
    for (const column of columns.filter((number) => number % nameEvery === 0)) {
      const { south: from, north: to } = riverAt(sheet, column + 0.5);
      const middle = at(column + 0.5, (from + to) / 2);
      addName(layers, 'water_name', middle, names(riverName(sheet, row)));
    }
  }
}

/** Whether anything of a quarter lies in the tile. */
function isInTile({ onTile }: Window, { at }: Quarter): boolean {
  const corners = [at(0, 0), at(1, 0), at(1, 1), at(0, 1)].map(onTile);
  return ([0, 1] as const).every((axis) => {
    const values = corners.map((corner) => corner[axis]);
    return Math.max(...values) > -edge && Math.min(...values) < tileExtent + edge;
  });
}

/** The town as one tile shows it, with less of it the farther away one looks. */
export function townLayers(tile: TileId, lang: Lang): Layers {
  const layers: Layers = {};
  const names: Names = (pair) => ({ name: pair[lang], 'name:en': pair.en, 'name:ru': pair.ru });
  for (const window of windowsOf(tile)) {
    addAvenues(layers, window, names);
    addPlaces(layers, window, names);
    addRivers(layers, window, names);
    if (tile.z < 11) continue;
    for (const row of window.rows) {
      for (const column of window.columns) {
        const home = quarter(window.sheet, column, row);
        if (!isInTile(window, home)) continue;
        addGreen(layers, window, home, names);
        if (tile.z >= 12) addStreets(layers, window, home, names);
        if (tile.z >= 14) addBlocks(layers, window, home);
      }
    }
  }
  return layers;
}
