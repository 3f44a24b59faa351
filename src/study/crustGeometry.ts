import { homeCall } from '@/tokens/screens';

export type Point = { x: number; y: number };

/** One piece of the crust, in pixels from its top left corner. */
export type CrustPiece = {
  /** Row by row. */
  index: number;
  col: number;
  row: number;
  left: number;
  top: number;
  width: number;
  height: number;
  cx: number;
  cy: number;
  /** Opacity of the dark film over it. */
  shade: number;
};

const { cols, rows, brush, autoFinish, autoMs, crustShade } = homeCall.rub;

/** Neighbours share whole edges, so that no gap shows what is inside. */
export function crustPieces(width: number, height: number): CrustPiece[] {
  const edge = (size: number, at: number, count: number) => Math.round((at * size) / count);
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

/** So many pieces may fall before it is known what is inside. */
export const crustCapCount = (count: number): number => Math.ceil(count * autoFinish);

function distanceToStroke(p: Point, a: Point, b: Point): number {
  const along = { x: b.x - a.x, y: b.y - a.y };
  const length2 = along.x ** 2 + along.y ** 2;
  const share = length2 === 0 ? 0 : ((p.x - a.x) * along.x + (p.y - a.y) * along.y) / length2;
  const t = Math.min(1, Math.max(0, share));
  return Math.hypot(p.x - a.x - t * along.x, p.y - a.y - t * along.y);
}

/** What a finger reaches on its way from `a` to `b`, however fast it went. */
export const piecesUnderStroke = (
  pieces: readonly CrustPiece[],
  a: Point,
  b: Point,
  reach: number = brush,
): number[] =>
  pieces
    .filter(({ cx, cy }) => distanceToStroke({ x: cx, y: cy }, a, b) <= reach)
    .map(({ index }) => index);

/** The order in which the crust comes off by itself: from the upper left corner to the lower right. */
export const diagonalOrder = (pieces: readonly CrustPiece[]): number[] =>
  [...pieces]
    .sort((a, b) => a.col + a.row - b.col - b.row || a.row - b.row)
    .map(({ index }) => index);

/** Between two pieces, when a whole crust of `count` comes off by itself. */
export const sweepStepMs = (count: number): number => (count > 0 ? autoMs / count : autoMs);
