import { type Point, pathOutlines } from './svgPath.ts';

/** A point of a limb's middle line, and half its width there. */
type Joint = [x: number, y: number, halfWidth: number];

const stepsBetweenJoints = 10;
const roundEndSteps = 8;

const area = (outline: readonly Point[]): number =>
  outline.reduce((sum, [x, y], i) => {
    const [nextX, nextY] = outline[(i + 1) % outline.length]!;
    return sum + x * nextY - nextX * y;
  }, 0);

const text = (outline: readonly Point[]): string =>
  `M${outline.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;

const turned = (paths: readonly string[], sign: number): string =>
  paths
    .flatMap(pathOutlines)
    .map((outline) => text(area(outline) * sign < 0 ? [...outline].reverse() : outline))
    .join('');

/** Overlapping shapes become one, whichever way they were drawn. */
export const solid = (...paths: string[]): string => turned(paths, 1);
/** Takes its shapes out of a single solid shape. */
export const cut = (...paths: string[]): string => turned(paths, -1);

/** A smooth curve through the joints. */
function curve(joints: readonly Joint[]): Joint[] {
  const at = (i: number) => joints[Math.max(0, Math.min(joints.length - 1, i))]!;
  const result: Joint[] = [];
  for (let i = 0; i < joints.length - 1; i++) {
    const [a, b, c, d] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    for (let step = 0; step < stepsBetweenJoints; step++) {
      const t = step / stepsBetweenJoints;
      const value = (axis: 0 | 1 | 2) =>
        0.5 *
        (2 * b[axis] +
          (c[axis] - a[axis]) * t +
          (2 * a[axis] - 5 * b[axis] + 4 * c[axis] - d[axis]) * t ** 2 +
          (3 * b[axis] - a[axis] - 3 * c[axis] + d[axis]) * t ** 3);
      result.push([value(0), value(1), Math.max(0, value(2))]);
    }
  }
  return [...result, at(joints.length - 1)];
}

/** A body, a leg or a tentacle: a line as thick as its joints say, with round ends. */
export function limb(...joints: Joint[]): string {
  const spine = curve(joints);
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
    return Array.from({ length: roundEndSteps }, (_, step): Point => {
      const angle = angleAt(i) + from + (Math.PI * step) / roundEndSteps;
      return [x + Math.cos(angle) * width, y + Math.sin(angle) * width];
    });
  };
  const quarter = Math.PI / 2;
  return text([
    ...side(-quarter),
    ...end(spine.length - 1, -quarter),
    ...side(quarter).reverse(),
    ...end(0, quarter),
  ]);
}

export const disc = (x: number, y: number, rx: number, ry = rx): string =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

/** The same shape on the other side of an upright line. */
export const mirrored = (path: string, middle = 256): string =>
  pathOutlines(path)
    .map((outline) => text(outline.map(([x, y]): Point => [2 * middle - x, y])))
    .join('');

export const each = (count: number, draw: (i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw(i)).join('');
