import { type Chance, seededChance } from '../world/chance.ts';
import { type Block, type Quarter, quarterSizeM, type Spot } from '../world/town/quarter.ts';

/** A house by its corner and size, in metres from its block's corner. */
type House = { x: number; y: number; width: number; height: number };

const pavementM = 8;

/** Houses wall to wall around a yard. */
function closedBlock(width: number, height: number, chance: Chance): House[] {
  const depth = 11 + chance() * 3;
  const houses: House[] = [];
  const fill = (length: number, place: (at: number, size: number, back: number) => House) => {
    for (let at = 0; at < length - 5; ) {
      const size = Math.min(length - at, 12 + chance() * 16);
      if (chance() > 0.08) houses.push(place(at, size, depth - chance() * 3));
      at += size;
    }
  };
  fill(width, (x, size, back) => ({ x, y: 0, width: size, height: back }));
  fill(width, (x, size, back) => ({ x, y: height - back, width: size, height: back }));
  fill(height - 2 * depth, (y, size, back) => ({ x: 0, y: y + depth, width: back, height: size }));
  fill(height - 2 * depth, (y, size, back) => ({
    x: width - back,
    y: y + depth,
    width: back,
    height: size,
  }));
  return houses;
}

/** Houses that stand alone, in two rows of gardens. */
function gardenBlock(width: number, height: number, chance: Chance): House[] {
  const houses: House[] = [];
  const rows = Math.max(1, Math.round(height / 30));
  for (let row = 0; row < rows; row++) {
    for (let x = 2; x < width - 12; x += 17 + chance() * 6) {
      if (chance() < 0.1) continue;
      const y = (row + 0.15 + chance() * 0.2) * (height / rows);
      houses.push({ x, y, width: 8 + chance() * 5, height: 8 + chance() * 6 });
    }
  }
  return houses;
}

/** Long houses with wide lawns between them. */
function slabBlock(width: number, height: number, chance: Chance): House[] {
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

const builders = { old: closedBlock, homes: gardenBlock, river: gardenBlock, slabs: slabBlock };

/** The outlines of a block's houses, on the plan. */
export function housesOf(home: Quarter, block: Block, index: number): Spot[][] {
  if (block.use !== 'built' || home.kind === 'park') return [];
  const [width, height] = [
    (block.u1 - block.u0) * quarterSizeM - 2 * pavementM,
    (block.v1 - block.v0) * quarterSizeM - 2 * pavementM,
  ];
  if (width < 14 || height < 14) return [];
  const chance = seededChance('houses', home.key, index);
  const corner = (x: number, y: number): Spot =>
    home.at(block.u0 + (x + pavementM) / quarterSizeM, block.v0 + (y + pavementM) / quarterSizeM);
  return builders[home.kind](width, height, chance)
    .filter((house) => house.width > 3 && house.height > 3)
    .map(({ x, y, width: w, height: h }) => [
      corner(x, y),
      corner(x + w, y),
      corner(x + w, y + h),
      corner(x, y + h),
    ]);
}
