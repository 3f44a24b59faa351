import type { LocalizedText } from '../../../src/contract/pouch.ts';
import { pick, type Random, seededRandom } from '../chance.ts';
import { createBoundedCache } from '../createBoundedCache.ts';
import { metresPerDegree } from '../plan.ts';
import { avenueNames, lakeNames, parkNames, riverNames, streetNames } from './names.ts';

/**
 * The town is a grid of avenues, bent a little by the terrain. A quarter is the area between four
 * avenues; positions inside it run from 0 to 1 (u east, v north).
 */
export const quarterSizeM = 640;
/**
 * Maximum distance between a place and its position on an even grid, in quarters. The shifts in
 * `onLand` must stay below it, or searches miss sites.
 */
export const quartersAstray = 1;
const avenuesBetweenMain = 4;
const riverEveryRows = 6;

/** The northernmost row of a sheet. */
export const lastRow = Math.floor(metresPerDegree / quarterSizeM);

export type Spot = [x: number, y: number];
type QuarterKind = 'old' | 'homes' | 'slabs' | 'park' | 'river';
type BlockUse = 'built' | 'green' | 'school';
export type Block = { u0: number; u1: number; v0: number; v1: number; use: BlockUse };
export type Line = { from: Spot; to: Spot };
type Street = Line & { name: LocalizedText };

export type Quarter = {
  key: string;
  sheet: number;
  column: number;
  row: number;
  kind: QuarterKind;
  /** Streets inside the quarter, in its own coordinates. */
  streets: Street[];
  /** Footpaths. */
  paths: Line[];
  blocks: Block[];
  /** Set for quarters with a park or a river. */
  green: {
    name: LocalizedText;
    lake: { u: number; v: number; size: number; name: LocalizedText } | null;
  } | null;
  /** Converts the quarter's coordinates to metres on the sheet. */
  at(u: number, v: number): Spot;
};

const firstRiverRow = 3;

export const isRiverRow = (row: number) =>
  (((row - firstRiverRow) % riverEveryRows) + riverEveryRows) % riverEveryRows === 0;

/** The row of the nearest river. */
export const riverRowNear = (place: number) =>
  Math.round((place - 0.5 - firstRiverRow) / riverEveryRows) * riverEveryRows + firstRiverRow;

/** Wavelengths of the terrain, and how far each shifts a road, in metres. */
const landWaves = [
  { length: 14_700, shift: 300 },
  { length: 4300, shift: 90 },
  { length: 1900, shift: 26 },
];

/** Bends the whole grid, but keeps crossings nearly square. */
function onLand(sheet: number, x: number, y: number): Spot {
  const sway = (along: number, start: number) =>
    landWaves.reduce(
      (sum, { length, shift }, i) =>
        sum + shift * Math.sin((2 * Math.PI * along) / length + start * (i + 1) + sheet),
      0,
    );
  // Makes some quarters wider than others.
  const stretch = (along: number) => 70 * Math.sin((2 * Math.PI * along) / 3100 + sheet);
  return [x + sway(y, 0.4) + stretch(x), y + sway(x, 2.1) + stretch(y + 900)];
}

export const crossing = (sheet: number, column: number, row: number): Spot =>
  onLand(sheet, column * quarterSizeM, row * quarterSizeM);

export type AvenueClass = 'primary' | 'secondary' | 'tertiary';

/** The avenue along one line of the grid. */
export function avenue(sheet: number, across: 'column' | 'row', line: number) {
  const chance = seededRandom('avenue', sheet, across, line);
  const isMain = line % avenuesBetweenMain === 0;
  const kind: AvenueClass = isMain ? 'primary' : line % 2 === 0 ? 'secondary' : 'tertiary';
  return { kind, name: isMain ? pick(avenueNames, chance) : pick(streetNames, chance) };
}

/** The river's banks, as fractions of the row's height. `place` is counted in columns. */
export function riverAt(sheet: number, place: number): { south: number; north: number } {
  const wave = (columns: number, start: number) =>
    Math.sin((2 * Math.PI * place) / columns + start + sheet);
  const middle = 0.5 + 0.07 * wave(3.7, 0) + 0.02 * wave(1.3, 1);
  const half = 0.056 + 0.012 * wave(2.9, 2);
  return { south: middle - half, north: middle + half };
}

export const riverName = (sheet: number, row: number): LocalizedText =>
  pick(riverNames, seededRandom('riverName', sheet, row));

/** Unique names for the quarter's streets, different from those of the avenues around it. */
function namesWithin(sheet: number, column: number, row: number): LocalizedText[] {
  const around = [0, 1].flatMap((next) => [
    avenue(sheet, 'column', column + next).name,
    avenue(sheet, 'row', row + next).name,
  ]);
  return streetNames.filter((name) => !around.includes(name));
}

function takeName(names: LocalizedText[], chance: Random): LocalizedText {
  const [name] = names.splice(Math.floor(chance() * names.length), 1);
  return name ?? pick(streetNames, chance);
}

/** Splits an area in half until its blocks have a realistic size. */
function divide(
  area: Omit<Block, 'use'>,
  smallest: number,
  chance: Random,
  names: LocalizedText[],
  streets: Street[],
  blocks: Block[],
): void {
  const [width, height] = [area.u1 - area.u0, area.v1 - area.v0];
  const longest = Math.max(width, height);
  if (longest < smallest * 2 || (longest < smallest * 2.8 && chance() < 0.3)) {
    const roll = chance();
    blocks.push({ ...area, use: roll < 0.07 ? 'green' : roll < 0.11 ? 'school' : 'built' });
    return;
  }
  const share = 0.4 + chance() * 0.2;
  const name = takeName(names, chance);
  if (width >= height) {
    const u = area.u0 + width * share;
    streets.push({ from: [u, area.v0], to: [u, area.v1], name });
    divide({ ...area, u1: u }, smallest, chance, names, streets, blocks);
    divide({ ...area, u0: u }, smallest, chance, names, streets, blocks);
  } else {
    const v = area.v0 + height * share;
    streets.push({ from: [area.u0, v], to: [area.u1, v], name });
    divide({ ...area, v1: v }, smallest, chance, names, streets, blocks);
    divide({ ...area, v0: v }, smallest, chance, names, streets, blocks);
  }
}

const pathRing = 0.3;
const ringCorners = 24;

/** Greens smaller than this have no path, as a fraction of the quarter's side. */
const smallGreen = 0.12;

/** Greens have a diagonal path; the river has a path along each bank. */
function pathsOf(kind: QuarterKind, blocks: readonly Block[], hasLake: boolean): Line[] {
  if (kind === 'park') return parkPaths(hasLake);
  const crossings = blocks
    .filter(({ u0, u1, v0, v1, use }) => use === 'green' && Math.min(u1 - u0, v1 - v0) > smallGreen)
    .map(({ u0, u1, v0, v1 }, i): Line => {
      const [first, last] = i % 2 === 0 ? [v0, v1] : [v1, v0];
      return { from: [u0, first], to: [u1, last] };
    });
  const walks = kind === 'river' ? riverBanks : [];
  return [...crossings, ...walks.map((v): Line => ({ from: [0, v], to: [1, v] }))];
}

/** A ring path with an entrance from each side. */
function parkPaths(hasLake: boolean): Line[] {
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

const smallestBlock = { old: 0.1, homes: 0.115, slabs: 0.17, river: 0.115, park: 1 };

/** The strips between a river quarter's outer avenues and the banks. */
export const riverBanks = [0.24, 0.76] as const;

const builtKinds = ['old', 'homes', 'homes', 'slabs'] as const;
const partQuarters = 3;

/** Quarters in the same part of the town are mostly of the same kind. */
function kindOf(sheet: number, column: number, row: number, chance: Random): QuarterKind {
  if (isRiverRow(row)) return 'river';
  if (chance() < 0.1) return 'park';
  const part = [Math.floor(column / partQuarters), Math.floor(row / partQuarters)] as const;
  return pick(builtKinds, chance() < 0.7 ? seededRandom('part', sheet, ...part) : chance);
}

function makeQuarter(sheet: number, column: number, row: number): Quarter {
  const chance = seededRandom('quarter', sheet, column, row);
  const kind = kindOf(sheet, column, row, chance);
  const names = namesWithin(sheet, column, row);
  const streets: Street[] = [];
  const blocks: Block[] = [];
  const whole = { u0: 0, u1: 1, v0: 0, v1: 1 };
  if (kind === 'river') {
    divide({ ...whole, v1: riverBanks[0] }, smallestBlock.river, chance, names, streets, blocks);
    divide({ ...whole, v0: riverBanks[1] }, smallestBlock.river, chance, names, streets, blocks);
  } else if (kind !== 'park') divide(whole, smallestBlock[kind], chance, names, streets, blocks);

  const hasLake = kind === 'park' && chance() < 0.7;
  const lake = hasLake
    ? {
        u: 0.46 + chance() * 0.08,
        v: 0.46 + chance() * 0.08,
        size: 0.12 + chance() * 0.06,
        name: pick(lakeNames, chance),
      }
    : null;
  return {
    key: `${sheet}.${column}.${row}`,
    sheet,
    column,
    row,
    kind,
    streets,
    paths: pathsOf(kind, blocks, hasLake),
    blocks,
    green:
      kind === 'park'
        ? { name: pick(parkNames, chance), lake }
        : kind === 'river'
          ? { name: riverName(sheet, row), lake: null }
          : null,
    at: (u, v) => onLand(sheet, (column + u) * quarterSizeM, (row + v) * quarterSizeM),
  };
}

const bendEvery = 0.125;

/** A straight line in the quarter's coordinates, as a bent line on the sheet. */
export function bent({ at }: Quarter, from: Spot, to: Spot): Spot[] {
  const [across, up] = [to[0] - from[0], to[1] - from[1]];
  const steps = Math.ceil(Math.hypot(across, up) / bendEvery) || 1;
  return Array.from({ length: steps + 1 }, (_, i) =>
    at(from[0] + (across * i) / steps, from[1] + (up * i) / steps),
  );
}

const quarters = createBoundedCache<Quarter>(2000);

export const quarter = (sheet: number, column: number, row: number): Quarter =>
  quarters(`${sheet}.${column}.${row}`, () => makeQuarter(sheet, column, row));
