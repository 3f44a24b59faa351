import type { TextPair } from '../../src/api/records/pouch.ts';
import type { Lang } from '../http/endpoint.ts';
import { pick, seededChance } from '../world/chance.ts';
import { metresPerDegree, sheetOf, toPlan, toPosition } from '../world/plan.ts';
import { districtNames, townNames } from '../world/town/names.ts';
import {
  avenue,
  crossing,
  type Quarter,
  quarter,
  quarterSizeM,
  riverAt,
  riverName,
  type Spot,
} from '../world/town/quarter.ts';
import { housesOf } from './buildings.ts';
import { clipLine, clipRing } from './clip.ts';
import { boundsOf, type TileId, toTile } from './tileFrame.ts';
import type { Feature, TilePoint } from './vectorTile.ts';

type Layers = Record<string, Feature[]>;
type Names = (pair: TextPair) => Record<string, string>;

/** The part of a sheet that a tile shows, in whole quarters. */
type Window = {
  tile: TileId;
  sheet: number;
  columns: readonly number[];
  rows: readonly number[];
  onTile(spot: Spot): TilePoint;
};

const range = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, i) => from + i);
const lastRow = Math.floor(metresPerDegree / quarterSizeM);

function windowsOf(tile: TileId): Window[] {
  const { south, west, north, east } = boundsOf(tile);
  return range(sheetOf(south), sheetOf(north)).map((sheet) => {
    const [from, to] = [
      toPlan({ lat: south, lng: west }, sheet),
      toPlan({ lat: north, lng: east }, sheet),
    ];
    const quarterOf = (metres: number) => Math.floor(metres / quarterSizeM);
    return {
      tile,
      sheet,
      columns: range(quarterOf(from.x) - 1, quarterOf(to.x) + 1),
      rows: range(Math.max(0, quarterOf(from.y) - 1), Math.min(lastRow, quarterOf(to.y) + 1)),
      onTile: ([x, y]) => toTile(tile, toPosition({ sheet, x, y })),
    };
  });
}

function add(layers: Layers, name: string, feature: Feature): void {
  layers[name] ??= [];
  layers[name].push(feature);
}

const line = (spots: readonly TilePoint[], tags: Feature['tags']): Feature => ({
  type: 'line',
  parts: clipLine(spots),
  tags,
});
const polygon = (spots: readonly TilePoint[], tags: Feature['tags']): Feature => ({
  type: 'polygon',
  parts: [clipRing(spots)],
  tags,
});

/** A closed curve that is round, but not a circle. */
function blob(home: Quarter, u: number, v: number, size: number): Spot[] {
  const chance = seededChance('blob', home.key, u);
  const [slow, fast] = [chance() * 6.28, chance() * 6.28];
  return range(0, 27).map((i) => {
    const angle = (i / 28) * 2 * Math.PI;
    const radius =
      size * (1 + 0.18 * Math.sin(angle * 2 + slow) + 0.08 * Math.sin(angle * 3 + fast));
    return home.at(u + Math.cos(angle) * radius * 1.2, v + Math.sin(angle) * radius);
  });
}

const riverHalfWidth = 0.045;

/** The river's middle line through a quarter, bending between its two crossings. */
function riverLine({ sheet, column, row }: Quarter): Spot[] {
  const [from, to] = [riverAt(sheet, column, row), riverAt(sheet, column + 1, row)];
  return range(0, 12).map((i) => {
    const u = i / 12;
    const eased = u * u * (3 - 2 * u);
    return [u, from + (to - from) * eased];
  });
}

function addGreen(
  layers: Layers,
  window: Window,
  home: Quarter,
  names: Names,
  detailed: boolean,
): void {
  const put = (spots: Spot[]) => spots.map(window.onTile);
  const grass = { class: 'grass' };
  if (home.kind === 'river') {
    const middle = riverLine(home);
    const bank = (side: number) => middle.map(([u, v]) => home.at(u, v + side * riverHalfWidth));
    const meadow: Spot[] = [
      home.at(0, 0.255),
      home.at(1, 0.255),
      home.at(1, 0.745),
      home.at(0, 0.745),
    ];
    add(layers, 'landcover', polygon(put(meadow), grass));
    add(layers, 'water', polygon(put([...bank(-1), ...bank(1).reverse()]), { class: 'river' }));
  }
  if (home.kind === 'park') {
    const [near, far] = [0.02, 0.98];
    const lawn = [home.at(near, near), home.at(far, near), home.at(far, far), home.at(near, far)];
    add(layers, 'landcover', polygon(put(lawn), grass));
    const lake = home.green?.lake;
    if (lake) {
      add(layers, 'water', polygon(put(blob(home, lake.u, lake.v, lake.size)), { class: 'lake' }));
      const at = window.onTile(home.at(lake.u, lake.v));
      if (detailed)
        add(layers, 'water_name', { type: 'point', parts: [[at]], tags: names(lake.name) });
    }
  }
}

function addStreets(
  layers: Layers,
  window: Window,
  home: Quarter,
  names: Names,
  withNames: boolean,
): void {
  for (const { from, to, name } of home.streets) {
    const spots = [home.at(...from), home.at(...to)].map(window.onTile);
    add(layers, 'transportation', line(spots, { class: 'minor' }));
    if (withNames)
      add(layers, 'transportation_name', line(spots, { class: 'minor', ...names(name) }));
  }
  for (const { from, to } of home.paths) {
    const spots = [home.at(...from), home.at(...to)].map(window.onTile);
    add(layers, 'transportation', line(spots, { class: 'path' }));
  }
}

function addBlocks(layers: Layers, window: Window, home: Quarter): void {
  for (const [i, block] of home.blocks.entries()) {
    const { u0, u1, v0, v1, use } = block;
    if (use === 'green') {
      const gap = 0.014;
      const corners: Spot[] = [
        [u0 + gap, v0 + gap],
        [u1 - gap, v0 + gap],
        [u1 - gap, v1 - gap],
        [u0 + gap, v1 - gap],
      ];
      const spots = corners.map(([u, v]) => window.onTile(home.at(u, v)));
      add(layers, 'landcover', polygon(spots, { class: 'grass' }));
    }
    for (const house of housesOf(home, block, i)) {
      add(layers, 'building', polygon(house.map(window.onTile), {}));
    }
  }
}

const highwayEveryLines = 16;
const railEveryColumns = 11;
const railShiftM = 22;

/** Avenues run on across the quarters, so that their names have room. */
function addAvenues(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const shown = (kind: string, number: number) =>
    kind === 'primary'
      ? tile.z >= 10 || number % highwayEveryLines === 0
      : tile.z >= (kind === 'secondary' ? 12 : 13);
  const put = (across: 'column' | 'row', number: number, spots: Spot[]) => {
    const { kind, name } = avenue(sheet, across, number);
    if (!shown(kind, number)) return;
    const points = spots.map(onTile);
    add(layers, 'transportation', line(points, { class: kind }));
    if (tile.z >= 14) {
      add(layers, 'transportation_name', line(points, { class: kind, ...names(name) }));
    }
  };
  const ends = <T extends number>(list: readonly T[]) => [...list, (list.at(-1) ?? 0) + 1];
  for (const row of rows)
    put(
      'row',
      row,
      ends(columns).map((column) => crossing(sheet, column, row)),
    );
  for (const column of columns) {
    const spots = ends(rows).map((row) => crossing(sheet, column, row));
    put('column', column, spots);
    if (column % railEveryColumns === 0 && tile.z >= 11) {
      const beside = spots.map(([x, y]): Spot => [x + railShiftM, y]);
      add(layers, 'transportation', line(beside.map(onTile), { class: 'rail' }));
    }
  }
}

const districtQuarters = 4;
const townQuarters = 24;

function addPlaces(layers: Layers, window: Window, names: Names): void {
  const { tile, sheet, columns, rows, onTile } = window;
  const put = (every: number, kind: string, list: readonly TextPair[]) => {
    for (const column of columns.filter((item) => item % every === 0)) {
      for (const row of rows.filter((item) => item % every === 0)) {
        const chance = seededChance(kind, sheet, column, row);
        const at = onTile(quarter(sheet, column, row).at(0.3 + chance() * 0.4, 0.5));
        const tags = { class: kind, ...names(pick(list, chance)) };
        add(layers, 'place', { type: 'point', parts: [[at]], tags });
      }
    }
  };
  if (tile.z >= 12) put(districtQuarters, 'suburb', districtNames);
  if (tile.z <= 13) put(townQuarters, 'town', townNames);
}

function addRivers(layers: Layers, window: Window, names: Names): void {
  const { sheet, rows, columns, tile, onTile } = window;
  for (const row of rows) {
    const homes = columns.map((column) => quarter(sheet, column, row));
    if (homes[0]?.kind !== 'river') continue;
    const spots = homes
      .flatMap((home) => riverLine(home).map(([u, v]) => home.at(u, v)))
      .map(onTile);
    if (tile.z < 13) add(layers, 'waterway', line(spots, { class: 'river' }));
    const middle = spots[Math.floor(spots.length / 2)]!;
    if (tile.z >= 12) {
      const tags = names(riverName(sheet, row));
      add(layers, 'water_name', { type: 'point', parts: [[middle]], tags });
    }
  }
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
        addGreen(layers, window, home, names, tile.z >= 14);
        if (tile.z >= 13) addStreets(layers, window, home, names, tile.z >= 14);
        if (tile.z >= 14) addBlocks(layers, window, home);
      }
    }
  }
  return layers;
}
