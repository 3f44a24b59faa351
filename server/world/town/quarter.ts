import type { TextPair } from '../../../src/api/records/pouch.ts';
import { type Chance, pick, seededChance } from '../chance.ts';
import { metresPerDegree } from '../plan.ts';
import { avenueNames, lakeNames, parkNames, riverNames, streetNames } from './names.ts';

/**
 * The town is a net of avenues whose crossings are a little out of line. Between four avenues lies
 * a quarter; what is in it has places from 0 to 1 along the quarter's sides (u east, v north).
 */
export const quarterSizeM = 640;
const crossingShiftM = 75;
/** How far a crossing can lie from where an even net would have it, in quarters. */
export const quartersAstray = 2;
const avenuesBetweenMain = 4;
const riverEveryRows = 6;

/** The northernmost row of a sheet. */
export const lastRow = Math.floor(metresPerDegree / quarterSizeM);

export type Spot = [x: number, y: number];
export type QuarterKind = 'old' | 'homes' | 'slabs' | 'park' | 'river';
export type BlockUse = 'built' | 'green' | 'yard';
export type Block = { u0: number; u1: number; v0: number; v1: number; use: BlockUse };
export type Line = { from: Spot; to: Spot };
export type Street = Line & { name: TextPair };

export type Quarter = {
  key: string;
  sheet: number;
  column: number;
  row: number;
  kind: QuarterKind;
  /** Streets inside the quarter, in its own places. */
  streets: Street[];
  /** On foot only. */
  paths: Line[];
  blocks: Block[];
  /** With a park or a river. */
  green: {
    name: TextPair;
    lake: { u: number; v: number; size: number; name: TextPair } | null;
  } | null;
  /** From the quarter's own places to the plan's metres. */
  at(u: number, v: number): Spot;
};

export const isRiverRow = (row: number) =>
  ((row % riverEveryRows) + riverEveryRows) % riverEveryRows === 3;

/** Old roads follow the land, so the whole net sways: widely, and a little once more. */
function sway(along: number, across: number): number {
  const wave = (metres: number, shift: number) => Math.sin((2 * Math.PI * along) / metres + shift);
  return 620 * wave(14_700, across / 9000) + 170 * wave(4300, 1 + across / 5200);
}

export function crossing(sheet: number, column: number, row: number): Spot {
  const chance = seededChance('crossing', sheet, column, row);
  const shift = () => (chance() * 2 - 1) * crossingShiftM;
  const [x, y] = [column * quarterSizeM, row * quarterSizeM];
  return [x + sway(y, x) + shift(), y + sway(x + 5000, y) + shift()];
}

export type AvenueClass = 'primary' | 'secondary' | 'tertiary';

/** The avenue that runs along a line of the net. */
export function avenue(sheet: number, across: 'column' | 'row', line: number) {
  const chance = seededChance('avenue', sheet, across, line);
  const isMain = line % avenuesBetweenMain === 0;
  const kind: AvenueClass = isMain ? 'primary' : line % 2 === 0 ? 'secondary' : 'tertiary';
  return { kind, name: isMain ? pick(avenueNames, chance) : pick(streetNames, chance) };
}

/** Where the river crosses a line between two columns, as a share of the quarter's height. */
export const riverAt = (sheet: number, column: number, row: number): number =>
  0.38 + 0.24 * seededChance('river', sheet, column, row)();

export const riverName = (sheet: number, row: number): TextPair =>
  pick(riverNames, seededChance('riverName', sheet, row));

/** Halves a stretch of ground until its blocks have the size of real ones. */
function divide(
  area: Omit<Block, 'use'>,
  smallest: number,
  chance: Chance,
  streets: Street[],
  blocks: Block[],
): void {
  const [width, height] = [area.u1 - area.u0, area.v1 - area.v0];
  const longest = Math.max(width, height);
  if (longest < smallest * 2 || (longest < smallest * 2.8 && chance() < 0.3)) {
    const roll = chance();
    blocks.push({ ...area, use: roll < 0.07 ? 'green' : roll < 0.12 ? 'yard' : 'built' });
    return;
  }
  const share = 0.4 + chance() * 0.2;
  const name = pick(streetNames, chance);
  if (width >= height) {
    const u = area.u0 + width * share;
    streets.push({ from: [u, area.v0], to: [u, area.v1], name });
    divide({ ...area, u1: u }, smallest, chance, streets, blocks);
    divide({ ...area, u0: u }, smallest, chance, streets, blocks);
  } else {
    const v = area.v0 + height * share;
    streets.push({ from: [area.u0, v], to: [area.u1, v], name });
    divide({ ...area, v1: v }, smallest, chance, streets, blocks);
    divide({ ...area, v0: v }, smallest, chance, streets, blocks);
  }
}

const pathRing = 0.3;
const ringCorners = 24;

/** Parks have a round walk with ways in from each side; rivers a walk along each bank. */
function pathsOf(kind: QuarterKind, hasLake: boolean): Line[] {
  if (kind === 'river') return riverBanks.map((v) => ({ from: [0, v], to: [1, v] }));
  if (kind !== 'park') return [];
  const corners = Array.from({ length: ringCorners }, (_, i): Spot => {
    const angle = (i / ringCorners) * 2 * Math.PI;
    return [0.5 + Math.cos(angle) * pathRing, 0.5 + Math.sin(angle) * pathRing];
  });
  const ring = corners.map((from, i): Line => ({ from, to: corners[(i + 1) % ringCorners]! }));
  const gates: Spot[] = [
    [1, 0.5],
    [0.5, 1],
    [0, 0.5],
    [0.5, 0],
  ];
  return gates
    .flatMap((gate, i) => {
      const corner = corners[(i * ringCorners) / 4]!;
      const inwards: Line[] = hasLake ? [] : [{ from: corner, to: [0.5, 0.5] }];
      return [{ from: gate, to: corner }, ...inwards];
    })
    .concat(ring);
}

const smallestBlock = { old: 0.1, homes: 0.13, slabs: 0.19, river: 0.13, park: 1 };

/** The land between a river quarter's outer avenues and its banks. */
export const riverBanks = [0.24, 0.76] as const;

function makeQuarter(sheet: number, column: number, row: number): Quarter {
  const chance = seededChance('quarter', sheet, column, row);
  const kind: QuarterKind = isRiverRow(row)
    ? 'river'
    : chance() < 0.1
      ? 'park'
      : pick(['old', 'homes', 'homes', 'slabs'] as const, chance);
  const streets: Street[] = [];
  const blocks: Block[] = [];
  const whole = { u0: 0, u1: 1, v0: 0, v1: 1 };
  if (kind === 'river') {
    divide({ ...whole, v1: riverBanks[0] }, smallestBlock.river, chance, streets, blocks);
    divide({ ...whole, v0: riverBanks[1] }, smallestBlock.river, chance, streets, blocks);
  } else if (kind !== 'park') divide(whole, smallestBlock[kind], chance, streets, blocks);

  const hasLake = kind === 'park' && chance() < 0.7;
  const lake = hasLake
    ? {
        u: 0.46 + chance() * 0.08,
        v: 0.46 + chance() * 0.08,
        size: 0.12 + chance() * 0.06,
        name: pick(lakeNames, chance),
      }
    : null;
  const southWest = crossing(sheet, column, row);
  const southEast = crossing(sheet, column + 1, row);
  const northWest = crossing(sheet, column, row + 1);
  const northEast = crossing(sheet, column + 1, row + 1);
  const mix = (axis: 0 | 1, u: number, v: number) =>
    (southWest[axis] * (1 - u) + southEast[axis] * u) * (1 - v) +
    (northWest[axis] * (1 - u) + northEast[axis] * u) * v;

  return {
    key: `${sheet}.${column}.${row}`,
    sheet,
    column,
    row,
    kind,
    streets,
    paths: pathsOf(kind, hasLake),
    blocks,
    green:
      kind === 'park'
        ? { name: pick(parkNames, chance), lake }
        : kind === 'river'
          ? { name: riverName(sheet, row), lake: null }
          : null,
    at: (u, v) => [mix(0, u, v), mix(1, u, v)],
  };
}

const kept = new Map<string, Quarter>();
const keptQuarters = 2000;

export function quarter(sheet: number, column: number, row: number): Quarter {
  const key = `${sheet}.${column}.${row}`;
  let found = kept.get(key);
  if (!found) {
    found = makeQuarter(sheet, column, row);
    if (kept.size >= keptQuarters) kept.delete(kept.keys().next().value!);
    kept.set(key, found);
  }
  return found;
}
