import { type TilePoint, tileExtent } from './vectorTile.ts';

/** Clips a little outside the tile, so that no cut edges are visible. */
const [least, most] = [-80, tileExtent + 80];

type Side = { axis: 0 | 1; limit: number; inside(value: number): boolean };
const sides: readonly Side[] = ([0, 1] as const).flatMap((axis) => [
  { axis, limit: least, inside: (value: number) => value >= least },
  { axis, limit: most, inside: (value: number) => value <= most },
]);

function cut(a: TilePoint, b: TilePoint, { axis, limit }: Side): TilePoint {
  const share = (limit - a[axis]) / (b[axis] - a[axis]);
  return [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share];
}

export function clipRing(ring: readonly TilePoint[]): readonly TilePoint[] {
  let points = ring;
  for (const side of sides) {
    const kept: TilePoint[] = [];
    for (const [i, point] of points.entries()) {
      const before = points.at(i - 1)!;
      const [isIn, wasIn] = [side.inside(point[side.axis]), side.inside(before[side.axis])];
      if (isIn !== wasIn) kept.push(cut(before, point, side));
      if (isIn) kept.push(point);
    }
    points = kept;
  }
  return points;
}

/** The parts of a line that are inside the tile. */
export function clipLine(line: readonly TilePoint[]): TilePoint[][] {
  let pieces: TilePoint[][] = [[...line]];
  for (const side of sides) {
    pieces = pieces.flatMap((piece) => {
      const result: TilePoint[][] = [];
      let open: TilePoint[] = [];
      for (const [i, point] of piece.entries()) {
        const before = piece[i - 1];
        const isIn = side.inside(point[side.axis]);
        const wasIn = before !== undefined && side.inside(before[side.axis]);
        if (before && isIn !== wasIn) open.push(cut(before, point, side));
        if (isIn) open.push(point);
        else if (open.length > 0) {
          result.push(open);
          open = [];
        }
      }
      if (open.length > 1) result.push(open);
      return result;
    });
  }
  return pieces.filter((piece) => piece.length > 1);
}
