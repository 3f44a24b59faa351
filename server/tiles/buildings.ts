import { type Random, seededRandom } from '../world/chance.ts';
import { type Block, type Quarter, quarterSizeM, type Spot } from '../world/town/quarter.ts';

/** Position and size of a house, in metres from the corner of its block. */
type House = { x: number; y: number; width: number; height: number };

const pavementM = 8;

/** Minimum and maximum, in metres. */
type Span = readonly [least: number, most: number];
const within = ([least, most]: Span, chance: Random) => least + chance() * (most - least);

/** Sizes and gaps of houses along a street. */
type Row = { front: Span; gap: Span; depth: Span; emptyShare: number };
const townHouses: Row = { front: [12, 28], gap: [0, 0], depth: [11, 15], emptyShare: 0.06 };
const gardenHouses: Row = { front: [10, 15], gap: [4, 8], depth: [9, 13], emptyShare: 0.05 };

/** Houses along all four sides of a block, with yards inside. */
function streetHouses(row: Row, width: number, height: number, chance: Random): House[] {
  const houses: House[] = [];
  const corner = row.depth[1] + row.gap[0];
  const line = (
    from: number,
    to: number,
    put: (at: number, front: number, depth: number) => House,
  ) => {
    for (let at = from; at < to - row.front[0]; ) {
      const front = Math.min(to - at, within(row.front, chance));
      const house = put(at, front, within(row.depth, chance));
      if (chance() >= row.emptyShare) houses.push(house);
      at += front + within(row.gap, chance);
    }
  };
  line(0, width, (x, front, depth) => ({ x, y: 0, width: front, height: depth }));
  line(0, width, (x, front, depth) => ({ x, y: height - depth, width: front, height: depth }));
  line(corner, height - corner, (y, front, depth) => ({ x: 0, y, width: depth, height: front }));
  line(corner, height - corner, (y, front, depth) => ({
    x: width - depth,
    y,
    width: depth,
    height: front,
  }));
  return houses;
}

/** Long apartment blocks with lawns between them. */
function slabHouses(width: number, height: number, chance: Random): House[] {
  const houses: House[] = [];
  const along = chance() < 0.5;
  const [length, across] = along ? [width, height] : [height, width];
  for (let at = 4; at < across - 14; at += 34 + chance() * 8) {
    for (let start = 0; start < length - 30; ) {
      const size = Math.min(length - start, 45 + chance() * 40);
      houses.push(
        along
          ? { x: start, y: at, width: size, height: 13 }
          : { x: at, y: start, width: 13, height: size },
      );
      start += size + 16;
    }
  }
  return houses;
}

/** A large building with a wing and free space around it. */
function school(width: number, height: number): House[] {
  const [left, top] = [width * 0.2, height * 0.25];
  return [
    { x: left, y: top, width: width * 0.6, height: 16 },
    { x: left, y: top + 16, width: 16, height: height * 0.35 },
  ];
}

function housesIn(home: Quarter, { use }: Block, width: number, height: number, chance: Random) {
  if (use === 'green') return [];
  if (use === 'school') return school(width, height);
  if (home.kind === 'slabs') return slabHouses(width, height, chance);
  return streetHouses(home.kind === 'old' ? townHouses : gardenHouses, width, height, chance);
}

/** Outlines of a block's houses, in metres on the sheet. */
export function housesOf(home: Quarter, block: Block, index: number): Spot[][] {
  const { u0, u1, v0, v1 } = block;
  const inside = (share: number) => share * quarterSizeM - 2 * pavementM;
  const corner = (x: number, y: number): Spot =>
    home.at(u0 + (x + pavementM) / quarterSizeM, v0 + (y + pavementM) / quarterSizeM);
  const chance = seededRandom('houses', home.key, index);
  return housesIn(home, block, inside(u1 - u0), inside(v1 - v0), chance).map(
    ({ x, y, width, height }) => [
      corner(x, y),
      corner(x + width, y),
      corner(x + width, y + height),
      corner(x, y + height),
    ],
  );
}
