/*
 * Builds the layers of one map tile from the generated world. townLayers first adds the roads
 * between towns and the town names, which are looked up for the whole tile, and then goes through
 * the windows, one per sheet. Each window gets woods, avenues, places and rivers, and from zoom 11
 * on its quarters are walked for greens, fields, streets and blocks. The steps append to one
 * shared layers object, so their order is the order of features within a layer.
 */
import type { LocalizedText } from '../../src/contract/pouch.ts';
import type { Lang } from '../http/endpoint.ts';
import { toPosition } from '../world/plan.ts';
import { districtNames, townNames } from '../world/town/names.ts';
import {
  type AvenueClass,
  avenue,
  crossing,
  isRiverRow,
  type Quarter,
  quarter,
  quarterSizeM,
  riverAt,
  riverName,
  type Spot,
} from '../world/town/quarter.ts';
import { addFields, addWoods, settingOf, withinTowns } from './countryside.ts';
import { addBlocks, addGreen, addStreets } from './quarterFeatures.ts';
import { roadsIn } from './roads.ts';
import { boundsOf, type TileId, toTile } from './tileFrame.ts';
import {
  addLine,
  addName,
  addPolygon,
  type Layers,
  type Names,
  range,
  type Window,
  windowsOf,
} from './tileWindow.ts';
import { townsIn } from './towns.ts';
import { tileExtent } from './vectorTile.ts';

/** The zoom level from which each class of avenue is shown inside its town. */
const avenuesFrom: Record<AvenueClass, number> = { primary: 8, secondary: 10, tertiary: 12 };
/**
 * From this zoom, avenues are also drawn as lanes along their full length, towns included.
 */
const lanesFrom = 13;
/** Number of bends per quarter for long roads and rivers. */
const bendsIn = (z: number) => (z < 10 ? 2 : 8);

/**
 * Places along a row or column, in quarters, up to the far side of the last one: [4, 5] with 2
 * bends gives 4, 4.5, 5, 5.5 and 6. The steps are fixed to the quarters, so neighbouring tiles at
 * one zoom bend a line at the same places.
 */
const spread = (list: readonly number[], z: number) => {
  const bendsInQuarter = bendsIn(z);
  const [first = 0, last = -1] = [list[0], list.at(-1)];
  return range(first * bendsInQuarter, (last + 1) * bendsInQuarter).map(
    (step) => step / bendsInQuarter,
  );
};

/** Draws avenues across several quarters, so that their names fit. Outside towns they are lanes. */
function addAvenues(layers: Layers, window: Window, names: Names): void {
  const { sheet, columns, rows, onTile } = window;
  const { z } = window.tile;
  const draw = (places: readonly Spot[], kind: string, name?: LocalizedText) => {
    const points = places.map((place) => onTile(crossing(sheet, ...place)));
    addLine(layers, 'transportation', points, { class: kind });
    if (!name || z < 14) return;
    addLine(layers, 'transportation_name', points, { class: kind, ...names(name) });
  };
  const put = (across: 'column' | 'row', number: number, places: Spot[]) => {
    const { kind, name } = avenue(sheet, across, number);
    // The lane comes first and has no name; the parts in towns follow in their own class, with
    // one.
    if (z >= lanesFrom) draw(places, 'minor');
    if (z < avenuesFrom[kind]) return;
    for (const piece of withinTowns(sheet, places)) draw(piece, kind, name);
  };
  const [across, up] = [spread(columns, z), spread(rows, z)];
  for (const row of rows) {
    put(
      'row',
      row,
      across.map((column) => [column, row]),
    );
  }
  for (const column of columns) {
    put(
      'column',
      column,
      up.map((row) => [column, row]),
    );
  }
}

/** Repeats a river's name every three quarters. */
const nameEvery = 3;
/**
 * Slack around the tile, in tile units: isInTile tests just the corners, and a quarter's sides can
 * bend beyond them.
 */
const edge = 100;

const districtEvery = 3;

/** Uses the names in turn, so that neighbours have different ones. */
const inTurn = (list: readonly LocalizedText[], turn: number): LocalizedText =>
  list[((turn % list.length) + list.length) % list.length]!;

function addPlaces(layers: Layers, window: Window, names: Names): void {
  const { sheet, columns, rows, onTile } = window;
  const put = (kind: string, [x, y]: Spot, list: readonly LocalizedText[], turn: number) => {
    const at = onTile(crossing(sheet, x, y));
    addName(layers, 'place', at, { class: kind, ...names(inTurn(list, turn)) });
  };
  for (const column of columns) {
    for (const row of rows) {
      // Dividing by every makes neighbouring districts differ by 5 or 3 turns, as neighbouring
      // villages do. The result is whole, as inTurn needs, when column and row are multiples of
      // every: 6 and 9 on sheet 2 with every 3 give 2 * 5 + 3 * 3 + 2 = 21.
      const turn = (every: number) => (column / every) * 5 + (row / every) * 3 + sheet;
      const setting = settingOf(sheet, column, row);
      if (setting === 'village') put('village', [column + 0.5, row + 0.5], townNames, turn(1));
      const isDistrict = column % districtEvery === 0 && row % districtEvery === 0;
      if (setting !== 'town' || !isDistrict) continue;
      put('suburb', [column + 0.8, row + 0.8], districtNames, turn(districtEvery));
    }
  }
}

/** Minimum size of a town for its name to be shown. */
const leastNamed = (z: number) => (z === 8 ? 7 : z === 9 ? 4.5 : 0);

function addTowns(layers: Layers, tile: TileId, names: Names): void {
  if (tile.z > 13) return;
  for (const { sheet, square, middle, reach } of townsIn(boundsOf(tile), quarterSizeM)) {
    if (reach < leastNamed(tile.z)) continue;
    const [x, y] = crossing(sheet, ...middle);
    // Worked out from the town's own square and sheet, so the name does not depend on the tile.
    const name = inTurn(townNames, square[0] + square[1] * 8 + sheet);
    const at = toTile(tile, toPosition({ sheet, x, y }));
    addName(layers, 'place', at, { class: 'town', ...names(name) });
  }
}

/** Draws the roads between towns. At low zoom levels they reach the town centres. */
function addRoads(layers: Layers, tile: TileId): void {
  for (const { sheet, isMain, ends, way } of roadsIn(boundsOf(tile))) {
    const bends = tile.z < 10 ? way.filter((_, i) => i % 4 === 0) : way;
    // The first end belongs to the town where way starts; swapped ends would make the line double
    // back. Keeping every fourth bend can drop the last one, and the line then runs straight on to
    // the centre.
    const spots = tile.z < 10 ? [ends[0], ...bends, ends[1]] : bends;
    const points = spots.map(([x, y]) => toTile(tile, toPosition({ sheet, x, y })));
    addLine(layers, 'transportation', points, { class: isMain ? 'primary' : 'secondary' });
  }
}

const railPlace = 0.725;
/** At low zoom levels, only every third river is shown. */
const riverFrom = (row: number) => ((row - 3) % 18 === 0 ? 9 : 11);

/** Draws the rivers, and the railways beside them. */
function addRivers(layers: Layers, window: Window, names: Names): void {
  const { sheet, rows, columns, tile, onTile } = window;
  const places = spread(columns, tile.z);
  for (const row of rows.filter(isRiverRow)) {
    // share is a part of the row's height, so 0.5 lies halfway to the next row.
    const at = (place: number, share: number) => onTile(crossing(sheet, place, row + share));
    const south = places.map((place) => at(place, riverAt(sheet, place).south));
    const north = places.map((place) => at(place, riverAt(sheet, place).north));
    const river = { class: 'river' };
    // The north bank is reversed so that the ring goes out along one side and back along the
    // other; otherwise it would cross itself. Below zoom 12 the south bank alone stands for the
    // river.
    if (tile.z >= 12) addPolygon(layers, 'water', [...south, ...north.reverse()], river);
    else if (tile.z >= riverFrom(row)) addLine(layers, 'waterway', south, river);
    if (tile.z < 12) continue;
    const rails = places.map((place) => at(place, railPlace));
    addLine(layers, 'transportation', rails, { class: 'rail' });
    for (const column of columns.filter((number) => number % nameEvery === 0)) {
      const { south: from, north: to } = riverAt(sheet, column + 0.5);
      const middle = at(column + 0.5, (from + to) / 2);
      addName(layers, 'water_name', middle, names(riverName(sheet, row)));
    }
  }
}

/** True if any part of a quarter is inside the tile. */
function isInTile({ onTile }: Window, { at }: Quarter): boolean {
  const corners = [at(0, 0), at(1, 0), at(1, 1), at(0, 1)].map(onTile);
  return ([0, 1] as const).every((axis) => {
    const values = corners.map((corner) => corner[axis]);
    return Math.max(...values) > -edge && Math.min(...values) < tileExtent + edge;
  });
}

/** The map layers of the town, with fewer details at lower zoom levels. */
export function townLayers(tile: TileId, lang: Lang): Layers {
  const layers: Layers = {};
  const names: Names = (pair) => ({ name: pair[lang], 'name:en': pair.en, 'name:ru': pair.ru });
  // Roads and towns carry their own sheet; inside the loop below they would be added again for
  // each window.
  addRoads(layers, tile);
  addTowns(layers, tile, names);
  for (const window of windowsOf(tile)) {
    addWoods(layers, window);
    addAvenues(layers, window, names);
    if (tile.z >= 12) addPlaces(layers, window, names);
    addRivers(layers, window, names);
    if (tile.z < 11) continue;
    for (const row of window.rows) {
      for (const column of window.columns) {
        const home = quarter(window.sheet, column, row);
        // A window includes quarters around the tile, and those that do not reach it are dropped
        // here.
        if (!isInTile(window, home)) continue;
        addGreen(layers, window, home, names);
        // Open land gets fields but no streets or blocks. addGreen has already run, so such a
        // quarter can still have its greens.
        if (settingOf(window.sheet, column, row) === 'land') {
          if (tile.z >= 12) addFields(layers, window, home);
          continue;
        }
        if (tile.z >= 12) addStreets(layers, window, home, names);
        if (tile.z >= 14) addBlocks(layers, window, home);
      }
    }
  }
  return layers;
}
