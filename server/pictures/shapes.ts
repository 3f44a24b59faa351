export type Point = [x: number, y: number];

/** A point on the centre line of a limb, with half the limb's width there. */
export type Joint = [x: number, y: number, halfWidth: number];

/** Approximate length of the line segments that replace a curve. */
const pieceLength = 7;
const piecesFor = (length: number) => Math.max(2, Math.min(14, Math.round(length / pieceLength)));

/** Gives all outlines the same winding order, so that overlapping shapes merge. */
function pathText(outline: readonly Point[]): string {
  const sameWay = area(outline) < 0 ? [...outline].reverse() : outline;
  return `M${sameWay.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}Z`;
}

/** Parses paths that were created by the functions in this file. */
export const pathOutlines = (path: string): Point[][] =>
  path
    .split('M')
    .slice(1)
    .map((shape) =>
      shape
        .slice(0, -1)
        .split('L')
        .map((point) => {
          const gap = point.indexOf(' ');
          return [Number(point.slice(0, gap)), Number(point.slice(gap + 1))];
        }),
    );

const area = (outline: readonly Point[]): number =>
  outline.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = outline[(i + 1) % outline.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);

const round = (value: number) => Math.round(value * 10) / 10;

/** A centripetal Catmull-Rom spline between b and c. This variant makes no loops. */
function between<T extends readonly number[]>(a: T, b: T, c: T, d: T, t: number): number[] {
  const gap = (p: T, q: T) => Math.max(1e-3, Math.hypot(q[0]! - p[0]!, q[1]! - p[1]!) ** 0.5);
  const [t1, t2, t3] = [gap(a, b), gap(a, b) + gap(b, c), gap(a, b) + gap(b, c) + gap(c, d)];
  const at = t1 + (t2 - t1) * t;
  const mix = (p: readonly number[], q: readonly number[], from: number, to: number) =>
    p.map((value, i) => value + ((q[i]! - value) * (at - from)) / (to - from));
  const [ab, bc, cd] = [mix(a, b, 0, t1), mix(b, c, t1, t2), mix(c, d, t2, t3)];
  return mix(mix(ab, bc, 0, t2), mix(bc, cd, t1, t3), t1, t2);
}

/** A smooth line through all points, including the last. */
function curve<T extends readonly number[]>(points: readonly T[]): number[][] {
  const last = points.length - 1;
  // Extend the line straight beyond its ends.
  const beyond = (end: T, next: T) => end.map((value, i) => 2 * value - next[i]!) as unknown as T;
  const at = (i: number) =>
    i < 0
      ? beyond(points[0]!, points[1]!)
      : i > last
        ? beyond(points[last]!, points[last - 1]!)
        : points[i]!;
  const line: number[][] = [];
  for (let i = 0; i < last; i++) line.push(...stretch(at(i - 1), at(i), at(i + 1), at(i + 2)));
  return [...line, [...points[last]!]];
}

/** The line segments from b up to c. */
function stretch<T extends readonly number[]>(a: T, b: T, c: T, d: T): number[][] {
  const pieces = piecesFor(Math.hypot(c[0]! - b[0]!, c[1]! - b[1]!));
  return Array.from({ length: pieces }, (_, i) => between(a, b, c, d, i / pieces));
}

/**
 * A closed outline through points such as "x,y x,y! …". Points marked with "!" are corners, all
 * others are smooth.
 */
export function outline(text: string): string {
  const points = text
    .trim()
    .split(/\s+/)
    .map((word) => {
      const [x = 0, y = 0] = word.replace('!', '').split(',').map(Number);
      return { at: [x, y] as Point, corner: word.endsWith('!') };
    });
  const first = points.findIndex(({ corner }) => corner);
  if (first < 0) return pathText(closedCurve(points.map(({ at }) => at)));

  const turned = [...points.slice(first), ...points.slice(0, first), points[first]!];
  const line: Point[] = [];
  let run: Point[] = [];
  for (const { at, corner } of turned) {
    run.push(at);
    if (!corner || run.length === 1) continue;
    line.push(...(curve(run).slice(0, -1) as Point[]));
    run = [at];
  }
  return pathText(line);
}

function closedCurve(points: readonly Point[]): Point[] {
  const at = (i: number) => points[(i + points.length) % points.length]!;
  return points.flatMap((_, i) => stretch(at(i - 1), at(i), at(i + 1), at(i + 2)) as Point[]);
}

/** A thick line with round ends, for bodies, legs and tentacles. Each joint sets the width. */
export function limb(...joints: Joint[]): string {
  const spine = curve(joints).map(([x, y, width]): Joint => [x!, y!, Math.max(0, width!)]);
  const angleAt = (i: number) => {
    const [a, b] = [spine[Math.max(0, i - 1)]!, spine[Math.min(spine.length - 1, i + 1)]!];
    return Math.atan2(b[1] - a[1], b[0] - a[0]);
  };
  const side = (turn: number) =>
    spine.map(([x, y, width], i): Point => {
      const angle = angleAt(i) + turn;
      return [x + Math.cos(angle) * width, y + Math.sin(angle) * width];
    });
  const end = (i: number, from: number): Point[] => {
    const [x, y, width] = spine[i]!;
    const pieces = piecesFor(width * 4);
    return Array.from({ length: pieces }, (_, step): Point => {
      const angle = angleAt(i) + from + (Math.PI * step) / pieces;
      return [x + Math.cos(angle) * width, y + Math.sin(angle) * width];
    });
  };
  const quarter = Math.PI / 2;
  return pathText([
    ...side(-quarter),
    ...end(spine.length - 1, -quarter),
    ...side(quarter).reverse(),
    ...end(0, quarter),
  ]);
}

export function disc(x: number, y: number, rx: number, ry = rx): string {
  const pieces = Math.max(16, 3 * piecesFor(3 * Math.max(rx, ry)));
  const points = Array.from({ length: pieces }, (_, i): Point => {
    const angle = (2 * Math.PI * i) / pieces;
    return [x + Math.cos(angle) * rx, y + Math.sin(angle) * ry];
  });
  return pathText(points);
}

const changed = (path: string, change: (point: Point) => Point): string =>
  pathOutlines(path)
    .map((points) => pathText(points.map(change)))
    .join('');

export const moved = (path: string, dx: number, dy: number): string =>
  changed(path, ([x, y]) => [x + dx, y + dy]);

/** Mirrors a shape at a vertical line. */
export const mirrored = (path: string, middle: number): string =>
  changed(path, ([x, y]) => [2 * middle - x, y]);

/** A shape and its mirror image. */
export const both = (path: string, middle: number): string => path + mirrored(path, middle);

/** Rotates a shape clockwise around a point, and scales it from there. */
export function turned(path: string, degrees: number, [cx, cy]: Point, scale = 1): string {
  const angle = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle) * scale, Math.sin(angle) * scale];
  return changed(path, ([x, y]) => [
    cx + (x - cx) * cos - (y - cy) * sin,
    cy + (x - cx) * sin + (y - cy) * cos,
  ]);
}

export const each = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/** The shapes, extended by a rim of the given width. */
export function grown(path: string, by: number): string {
  const rims = pathOutlines(path).flatMap((points) =>
    points.map((point, i) => limb([...point, by], [...points[(i + 1) % points.length]!, by])),
  );
  return path + rims.join('');
}
