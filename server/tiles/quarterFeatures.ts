import { seededChance } from '../world/chance.ts';
import { type Quarter, riverAt, type Spot } from '../world/town/quarter.ts';
import { housesOf } from './buildings.ts';
import {
  add,
  addName,
  type Layers,
  line,
  type Names,
  polygon,
  range,
  type Window,
} from './tileWindow.ts';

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

export function addGreen(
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
      if (detailed) addName(layers, 'water_name', at, names(lake.name));
    }
  }
}

export function addStreets(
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

export function addBlocks(layers: Layers, window: Window, home: Quarter): void {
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
