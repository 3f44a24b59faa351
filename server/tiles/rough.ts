import { seededRandom } from '../world/chance.ts';
import { type TilePoint, tileExtent } from './vectorTile.ts';

/** Segments up to this length stay straight, in tile units. */
const shortest = 36;
/** Maximum shift of a segment's middle, as a fraction of its length. */
const aside = 0.16;

/** True if a segment may pass through the tile, even after bending. */
function isNear([ax, ay]: TilePoint, [bx, by]: TilePoint, length: number): boolean {
  const margin = length / 2;
  return (
    Math.max(ax, bx) > -margin &&
    Math.min(ax, bx) < tileExtent + margin &&
    Math.max(ay, by) > -margin &&
    Math.min(ay, by) < tileExtent + margin
  );
}

function bend(from: TilePoint, to: TilePoint, seed: string, onto: TilePoint[]): void {
  const [across, down] = [to[0] - from[0], to[1] - from[1]];
  const length = Math.hypot(across, down);
  if (length > shortest && isNear(from, to, length)) {
    const shift = (seededRandom(seed)() * 2 - 1) * aside;
    const middle: TilePoint = [
      (from[0] + to[0]) / 2 - down * shift,
      (from[1] + to[1]) / 2 + across * shift,
    ];
    bend(from, middle, `${seed}0`, onto);
    bend(middle, to, `${seed}1`, onto);
  } else onto.push(to);
}

/**
 * Adds detail to a coarse coastline by bending long segments at random. The result is the same in
 * every tile and at every zoom.
 */
export function roughened(points: readonly TilePoint[], seed: string): TilePoint[] {
  const [first] = points;
  if (!first) return [];
  const result = [first];
  for (const [i, point] of points.entries()) {
    if (i > 0) bend(points[i - 1]!, point, `${seed}|${i}|`, result);
  }
  return result;
}
