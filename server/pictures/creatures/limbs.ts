import { ink, near, type Paint } from '../paint.ts';
import { type Joint, limb, moved, outline, turned } from '../shapes.ts';

type Leg = {
  /** The joint at the body, and the foot. */
  from: [x: number, y: number];
  to: [x: number, y: number];
  /** Half the width at the top, the middle and the ankle. */
  widths: [number, number, number];
  /** How far the knee or elbow is in front of the line between both ends. Negative: behind it. */
  bend?: number;
};

const jointsOf = ({ from, to, widths, bend = 0 }: Leg): Joint[] => [
  [...from, widths[0]],
  [from[0] + (to[0] - from[0]) * 0.5 + bend, from[1] + (to[1] - from[1]) * 0.5, widths[1]],
  [to[0], to[1] - widths[2], widths[2]],
];

/** A broad round foot, as of an elephant or a sauropod. */
const pad = ({ to: [x, y], widths }: Leg) => {
  const w = widths[2];
  return outline(
    `${x - w * 0.8},${y - w * 1.9} ${x + w * 0.8},${y - w * 1.9} ${x + w * 1.05},${y - w * 1.1} ${x + w * 1.35},${y - w * 0.45} ${x + w * 1.5},${y}! ${x - w * 1.2},${y}! ${x - w * 1.12},${y - w * 0.5} ${x - w},${y - w * 1.1}`,
  );
};

/** Heavy legs on the far side of the body. Draw them first. */
export const pillarsBehind = (...legs: Leg[]): Paint =>
  ink(...legs.flatMap((leg) => [limb(...jointsOf(leg)), pad(leg)]));

export const pillars = (...legs: Leg[]): Paint[] =>
  legs.flatMap((leg) => near(jointsOf(leg), pad(leg)));

/** A foot with three toes. The point is where the leg ends. */
const foot = (x: number, y: number, size = 1) =>
  turned(
    moved(
      outline(
        `-9,-24 0,-28 9,-24 13,-15 24,-9 46,-7 58,-2 66,5! 54,3 42,5 30,5 36,8 46,14! 32,11 18,7 4,7
        -6,8 -16,13! -13,4 -11,-10`,
      ),
      x,
      y,
    ),
    0,
    [x, y],
    size,
  );

type Stride = { hip: [x: number, y: number]; size: number; slim?: number; reach?: number };

/** The legs of a biped: the far one, to be drawn first, and the near one. */
function stride({ hip: [x, y], size, slim = 1, reach = 1 }: Stride): [Paint, Paint[]] {
  const place = (joints: Joint[]) =>
    joints.map(
      ([dx, dy, width], i): Joint => [
        x + dx * size * reach,
        y + dy * size,
        width * size * (i < 2 ? Math.sqrt(slim) : slim),
      ],
    );
  const behind = place([
    [-14, 12, 34],
    [-16, 54, 35],
    [-22, 92, 25],
    [-72, 134, 13],
    [-80, 178, 10],
  ]);
  const before = place([
    [0, 4, 42],
    [24, 46, 43],
    [46, 90, 30],
    [12, 142, 14],
    [38, 184, 11],
  ]);
  const footOf = (joints: Joint[]) => {
    const [ankleX, ankleY] = joints.at(-1)!;
    return foot(ankleX, ankleY + 22 * size, size * Math.sqrt(slim));
  };
  return [ink(limb(...behind), footOf(behind)), near(before, footOf(before))];
}

export function walker(legs: Stride, body: Paint[], arm: Paint[] = []) {
  const [behind, before] = stride(legs);
  return [behind, ...body, ...before, ...arm];
}

export const claws = (x: number, y: number, size: number, count = 2) =>
  Array.from({ length: count }, (_, i) =>
    turned(
      outline(
        `${x - 3},${y - 4} ${x + 10},${y - 4} ${x + 20},${y + 5}! ${x + 8},${y + 3} ${x - 3},${y + 4}`,
      ),
      i * 38,
      [x, y],
      size,
    ),
  ).join('');
