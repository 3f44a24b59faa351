/**
 * Shapes are written as text: "x,y x,y …" for outlines, and "x,y,halfWidth …" for limbs. Their
 * functions scale the points by `size`, and move them to `at`.
 */
export type Point = [x: number, y: number];

/** A point on the centre line of a limb, with half the limb's width there. */
export type Joint = [x: number, y: number, halfWidth: number];

/** Approximate length of the line segments that replace a curve. */
const pieceLength = 7;
const piecesFor = (length: number) => Math.max(2, Math.min(14, Math.round(length / pieceLength)));

/** Gives all outlines the same winding order, so that overlapping shapes merge. */
function pathText(outline: readonly (Point | Joint)[]): string {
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

const area = (outline: readonly (Point | Joint)[]): number =>
  outline.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = outline[(i + 1) % outline.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);

/** A point at the given angle from a centre. */
export const around = ([x, y]: Point, angle: number, rx: number, ry = rx): Point => [
  x + Math.cos(angle) * rx,
  y + Math.sin(angle) * ry,
];

const round = (value: number) => Math.round(value * 10) / 10;

/** Reads the text of a shape. */
export const pointsOf = (text: string, [left, top]: Point = [0, 0], size = 1): Joint[] =>
  text
    .replaceAll('!', '')
    .trim()
    .split(/\s+/)
    .map((joint) => {
      const [x = 0, y = 0, halfWidth = 0] = joint.split(',').map(Number);
      return [left + x * size, top + y * size, halfWidth * size];
    });

/** A centripetal Catmull-Rom spline between b and c. This variant makes no loops. */
function between(a: Joint, b: Joint, c: Joint, d: Joint, t: number): Joint {
  const gap = (p: Joint, q: Joint) => Math.max(1e-3, Math.hypot(q[0] - p[0], q[1] - p[1]) ** 0.5);
  const [t1, t2, t3] = [gap(a, b), gap(a, b) + gap(b, c), gap(a, b) + gap(b, c) + gap(c, d)];
  const at = t1 + (t2 - t1) * t;
  const mix = (p: Joint, q: Joint, from: number, to: number) =>
    p.map((value, i) => value + ((q[i]! - value) * (at - from)) / (to - from)) as Joint;
  const [ab, bc, cd] = [mix(a, b, 0, t1), mix(b, c, t1, t2), mix(c, d, t2, t3)];
  return mix(mix(ab, bc, 0, t2), mix(bc, cd, t1, t3), t1, t2);
}

/** The line segments from b up to c. */
function stretch(a: Joint, b: Joint, c: Joint, d: Joint): Joint[] {
  const pieces = piecesFor(Math.hypot(c[0] - b[0], c[1] - b[1]));
  return Array.from({ length: pieces }, (_, i) => between(a, b, c, d, i / pieces));
}

/** A smooth line through all joints, including the last. */
function curve(joints: readonly Joint[]): Joint[] {
  // Extend the line straight beyond its ends.
  const beyond = (end: Joint, next: Joint) => end.map((value, i) => 2 * value - next[i]!) as Joint;
  const last = joints.at(-1)!;
  const line = [beyond(joints[0]!, joints[1]!), ...joints, beyond(last, joints.at(-2)!)];
  const pieces = joints
    .slice(1)
    .flatMap((_, i) => stretch(line[i]!, line[i + 1]!, line[i + 2]!, line[i + 3]!));
  return [...pieces, last];
}

function closedCurve(joints: readonly Joint[]): Joint[] {
  const at = (i: number) => joints.at(i % joints.length)!;
  return joints.flatMap((_, i) => stretch(at(i - 1), at(i), at(i + 1), at(i + 2)));
}

/** A closed outline. Points marked with "!" are corners, all others are smooth. */
export function outline(text: string, at?: Point, size?: number): string {
  const joints = pointsOf(text, at, size);
  const corners = text
    .trim()
    .split(/\s+/)
    .flatMap((point, i) => (point.endsWith('!') ? i : []));
  if (corners.length === 0) return pathText(closedCurve(joints));
  const ring = [...joints, ...joints];
  const ends = [...corners.slice(1), corners[0]! + joints.length];
  return pathText(corners.flatMap((from, i) => curve(ring.slice(from, ends[i]! + 1)).slice(0, -1)));
}

/** Where a line is at `place`, which counts joints, and its angle there. */
export function placeOn(joints: readonly Joint[], place: number) {
  const last = joints.length - 1;
  const i = Math.min(last - 1, Math.floor(place));
  const share = place - i;
  const [a, b] = [joints[i]!, joints[i + 1]!];
  const [before, after] = [joints[Math.max(0, i - 1)]!, joints[Math.min(last, i + 2)]!];
  const dx = (b[0] - before[0]) * (1 - share) + (after[0] - a[0]) * share;
  const dy = (b[1] - before[1]) * (1 - share) + (after[1] - a[1]) * share;
  const at: Point = [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share];
  return { at, halfWidth: a[2] + (b[2] - a[2]) * share, angle: Math.atan2(dy, dx) };
}

/** A thick line with round ends, for bodies, legs and tentacles. */
export function limb(text: string, at?: Point): string {
  const spine = curve(pointsOf(text, at)).map(([x, y, w]): Joint => [x, y, Math.max(0, w)]);
  const angleAt = (i: number) => {
    const [a, b] = [spine[Math.max(0, i - 1)]!, spine[Math.min(spine.length - 1, i + 1)]!];
    return Math.atan2(b[1] - a[1], b[0] - a[0]);
  };
  const side = (turn: number) =>
    spine.map(([x, y, width], i) => around([x, y], angleAt(i) + turn, width));
  const end = (i: number, from: number): Point[] => {
    const [x, y, width] = spine[i]!;
    const pieces = piecesFor(width * 4);
    return Array.from({ length: pieces }, (_, step) =>
      around([x, y], angleAt(i) + from + (Math.PI * step) / pieces, width),
    );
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
  return pathText(
    Array.from({ length: pieces }, (_, i) => around([x, y], (2 * Math.PI * i) / pieces, rx, ry)),
  );
}

const changed = (path: string, change: (point: Point) => Point): string =>
  pathOutlines(path)
    .map((points) => pathText(points.map(change)))
    .join('');

/** Mirrors a shape at a vertical line. */
export const mirrored = (path: string, middle: number): string =>
  changed(path, ([x, y]) => [2 * middle - x, y]);

/** A shape and its mirror image. */
export const both = (path: string, middle: number): string => path + mirrored(path, middle);

/** A shape and its mirror image below a level line. */
export const twice = (path: string, level = 0): string =>
  path + changed(path, ([x, y]) => [x, 2 * level - y]);

/** Rotates a shape clockwise around a point, and scales it from there. */
export function turned(path: string, degrees: number, [cx, cy]: Point, scale = 1): string {
  const angle = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(angle) * scale, Math.sin(angle) * scale];
  return changed(path, ([x, y]) => [
    cx + (x - cx) * cos - (y - cy) * sin,
    cy + (x - cx) * sin + (y - cy) * cos,
  ]);
}

/** Like `turned`, for a shape around the origin, which first moves to that point. */
export const placed = (path: string, degrees: number, at: Point, scale?: number): string =>
  turned(
    changed(path, ([x, y]) => [at[0] + x, at[1] + y]),
    degrees,
    at,
    scale,
  );

export const each = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');

/**
 * A row of equal or slowly changing limbs. `steps` says how far each joint moves from one limb to
 * the next, or, with a single step, all joints.
 */
export function limbs(count: number, first: string, steps: string): string {
  const moves = pointsOf(steps);
  return each(count, (i) => {
    const joints = pointsOf(first).map(([x, y, width], joint) => {
      const [dx, dy] = moves[joint] ?? moves[0]!;
      return `${x + i * dx},${y + i * dy},${width}`;
    });
    return limb(joints.join(' '));
  });
}

/** The shapes, extended by a rim of the given width. */
export function grown(path: string, by: number): string {
  const rims = pathOutlines(path).flatMap((points) =>
    points.map((point, i) => limb(`${point},${by} ${points[(i + 1) % points.length]},${by}`)),
  );
  return path + rims.join('');
}
