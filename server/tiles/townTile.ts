import type { TextPair } from '../../src/api/records/pouch.ts';
import type { Lang } from '../http/endpoint.ts';
import { pick, seededChance } from '../world/chance.ts';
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
  type Window,
  windowsOf,
} from './tileWindow.ts';
import { tileExtent } from './vectorTile.ts';

/** From far above only some of the main avenues show. */
const highwayEvery: Record<number, number> = { 8: 48, 9: 24, 10: 12, 11: 8 };
const railEveryColumns = 11;
const railShiftM = 22;

/** Avenues run on across the quarters, so that their names have room. */
function addAvenues(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const shown = (across: 'column' | 'row', number: number) => {
    const { kind } = avenue(sheet, across, number);
    return kind === 'primary'
      ? number % (highwayEvery[tile.z] ?? 1) === 0
      : tile.z >= (kind === 'secondary' ? 12 : 13);
  };
  const put = (across: 'column' | 'row', number: number, spots: Spot[]) => {
    const { kind, name } = avenue(sheet, across, number);
    const points = spots.map(onTile);
    add(layers, 'transportation', line(points, { class: kind }));
    if (tile.z >= 14) {
      add(layers, 'transportation_name', line(points, { class: kind, ...names(name) }));
    }
  };
  const onward = (list: readonly number[]) => [...list, (list.at(-1) ?? 0) + 1];
  for (const row of rows.filter((number) => shown('row', number))) {
    const spots = onward(columns).map((column) => crossing(sheet, column, row));
    put('row', row, spots);
  }
  for (const column of columns.filter((number) => shown('column', number))) {
    const spots = onward(rows).map((row) => crossing(sheet, column, row));
    put('column', column, spots);
    if (column % railEveryColumns === 0 && tile.z >= 11) {
      const beside = spots.map(([x, y]): Spot => [x + railShiftM, y]);
      add(layers, 'transportation', line(beside.map(onTile), { class: 'rail' }));
    }
  }
}

const edge = 100;

const districtQuarters = 4;
const townQuarters = 24;
const farTownQuarters = 72;

function addPlaces(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const put = (every: number, kind: string, list: readonly TextPair[]) => {
    for (const column of columns.filter((item) => item % every === 0)) {
      for (const row of rows.filter((item) => item % every === 0)) {
        const chance = seededChance(kind, sheet, column, row);
        const stray = () => Math.floor(chance() * every * 0.6);
        const at = onTile(crossing(sheet, column + stray(), row + stray()));
        addName(layers, 'place', at, { class: kind, ...names(pick(list, chance)) });
      }
    }
  };
  if (tile.z >= 12) put(districtQuarters, 'suburb', districtNames);
  if (tile.z <= 13) put(tile.z < 10 ? farTownQuarters : townQuarters, 'town', townNames);
}

function addRivers(layers: Layers, window: Window, names: Names): void {
  const { sheet, rows, columns, tile, onTile } = window;
  for (const row of rows.filter(isRiverRow)) {
    const spots = columns.map((column): Spot => {
      const [south, north] = [crossing(sheet, column, row), crossing(sheet, column, row + 1)];
      const share = riverAt(sheet, column, row);
      return [south[0] + (north[0] - south[0]) * share, south[1] + (north[1] - south[1]) * share];
    });
    const river = line(spots.map(onTile), { class: 'river' });
    if (tile.z >= 10 && tile.z < 12) add(layers, 'waterway', river);
    const inTile = river.parts[0] ?? [];
    const middle = inTile[Math.floor(inTile.length / 2)];
    if (tile.z >= 12 && middle) addName(layers, 'water_name', middle, names(riverName(sheet, row)));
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
    if (tile.z < 12) continue;
    for (const row of window.rows) {
      for (const column of window.columns) {
        const home = quarter(window.sheet, column, row);
        if (!isInTile(window, home)) continue;
        addGreen(layers, window, home, names, tile.z >= 14);
        if (tile.z >= 13) addStreets(layers, window, home, names, tile.z >= 14);
        if (tile.z >= 14) addBlocks(layers, window, home);
      }
    }
  }
  return layers;
}
