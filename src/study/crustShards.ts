import type { CrustPiece, Point } from './crustGeometry';

/** How far a corner strays from its grid, and the middle of an edge from its line, in cells. */
const stray = { corner: 0.2, edge: 0.13 };

/** The same stone breaks in the same way each time. From -1 to 1. */
function chance(seed: number): number {
  const value = Math.sin(seed * 127.1 + 11.7) * 43758.5453;
  return 2 * (value - Math.floor(value)) - 1;
}

export type CrustShard = {
  /** How far it may reach beyond its piece on every side. */
  reach: number;
  /** Its outline, from `reach` to the left of and above its piece. */
  path: string;
};

/**
 * Dry clay breaks along no straight line: each piece is drawn as a shard, whose edges are also those of
 * its neighbours. The outermost ones lie beyond the stone.
 */
export function crustShards(pieces: readonly CrustPiece[]): CrustShard[] {
  const last = pieces.at(-1);
  const first = pieces[0];
  if (!first || !last) return [];
  const cols = last.col + 1;
  const rows = last.row + 1;
  const cell = { x: first.width, y: first.height };
  const reach = Math.ceil(Math.max(cell.x, cell.y) * (stray.corner + stray.edge));

  const corner = (col: number, row: number): Point => {
    const seed = row * (cols + 1) + col;
    const inside = (at: number, end: number) => at > 0 && at < end;
    return {
      x: col * cell.x + (inside(col, cols) ? chance(seed) * stray.corner * cell.x : 0),
      y: row * cell.y + (inside(row, rows) ? chance(seed + 500) * stray.corner * cell.y : 0),
    };
  };
  /** Halfway between two corners, beside the straight line between them. */
  const between = (a: Point, b: Point, seed: number, moves: boolean): Point => {
    const aside = moves ? chance(seed) * stray.edge : 0;
    return {
      x: (a.x + b.x) / 2 - aside * (b.y - a.y),
      y: (a.y + b.y) / 2 + aside * (b.x - a.x),
    };
  };
  const across = (col: number, row: number) =>
    between(corner(col, row), corner(col + 1, row), 1000 + row * cols + col, row > 0 && row < rows);
  const down = (col: number, row: number) =>
    between(corner(col, row), corner(col, row + 1), 2000 + row * cols + col, col > 0 && col < cols);

  return pieces.map(({ col, row, left, top }) => {
    const outline = [
      corner(col, row),
      across(col, row),
      corner(col + 1, row),
      down(col + 1, row),
      corner(col + 1, row + 1),
      across(col, row + 1),
      corner(col, row + 1),
      down(col, row),
    ];
    const points = outline.map(
      ({ x, y }) => `${(x - left + reach).toFixed(1)} ${(y - top + reach).toFixed(1)}`,
    );
    return { reach, path: `M${points.join('L')}Z` };
  });
}
