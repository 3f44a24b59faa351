import { homeCall } from '@/tokens/screens';

export type Point = { x: number; y: number };

/** One piece of the crust. Positions are in pixels from the crust's top left corner. */
export type CrustPiece = {
  /** Counted row by row. */
  index: number;
  col: number;
  row: number;
  left: number;
  top: number;
  width: number;
  height: number;
  cx: number;
  cy: number;
  /** Opacity of the dark film over the piece. */
  shade: number;
};

const { cols, rows, brush, autoFinish, autoMs, crustShade } = homeCall.rub;

/**
 * Neighbouring pieces share their edges, which lie between two pixels of the screen. Otherwise,
 * React Native would round each position and size separately, and leave gaps.
 */
export function crustPieces(width: number, height: number, pixelRatio = 1): CrustPiece[] {
  const edge = (size: number, at: number, count: number) =>
    Math.round((at * size * pixelRatio) / count) / pixelRatio;
  return Array.from({ length: rows * cols }, (_, index) => {
    const row = Math.floor(index / cols);
    const col = index % cols;
    const [left, right] = [edge(width, col, cols), edge(width, col + 1, cols)];
    const [top, bottom] = [edge(height, row, rows), edge(height, row + 1, rows)];
    return {
      index,
      col,
      row,
      left,
      top,
      width: right - left,
      height: bottom - top,
      cx: (left + right) / 2,
      cy: (top + bottom) / 2,
      shade: crustShade[(col + 2 * row) % crustShade.length] ?? 0,
    };
  });
}

/** Number of pieces that can fall before the content is known. */
export const crustCapCount = (count: number): number => Math.ceil(count * autoFinish);

function distanceToStroke(p: Point, a: Point, b: Point): number {
  const along = { x: b.x - a.x, y: b.y - a.y };
  const length2 = along.x ** 2 + along.y ** 2;
  const share = length2 === 0 ? 0 : ((p.x - a.x) * along.x + (p.y - a.y) * along.y) / length2;
  const t = Math.min(1, Math.max(0, share));
  return Math.hypot(p.x - a.x - t * along.x, p.y - a.y - t * along.y);
}

/** Indices of the pieces on a finger's path from `a` to `b`, at any speed. */
export const piecesUnderStroke = (
  pieces: readonly CrustPiece[],
  a: Point,
  b: Point,
  reach: number = brush,
): number[] =>
  pieces
    .filter(({ cx, cy }) => distanceToStroke({ x: cx, y: cy }, a, b) <= reach)
    .map(({ index }) => index);

/**
 * The order in which the crust is removed automatically: from the top left to the bottom right
 * corner.
 */
export const diagonalOrder = (pieces: readonly CrustPiece[]): number[] =>
  [...pieces]
    .sort((a, b) => a.col + a.row - b.col - b.row || a.row - b.row)
    .map(({ index }) => index);

/** Time between two pieces when a whole crust of `count` pieces is removed automatically. */
export const sweepStepMs = (count: number): number => (count > 0 ? autoMs / count : autoMs);
