import { ink, near, type Paint } from '../paint.ts';
import { each, type Joint, limb, outline, type Point, placed, pointsOf } from '../shapes.ts';

/** The joints of a leg, and the shape of its foot. */
export type Leg = [joints: string, foot: string];

/** Legs on the far side of the body. Draw them first. */
export const farLegs = (...legs: Leg[]): Paint =>
  ink(...legs.flatMap(([joints, foot]) => [limb(joints), foot]));

export const nearLegs = (...legs: Leg[]): Paint[] => legs.flatMap((leg) => near(...leg));

type Pillar = {
  /** The joint at the body, and the foot. */
  from: Point;
  to: Point;
  /** Half the width at the top, the middle and the ankle. */
  widths: [number, number, number];
  /** How far the knee or elbow is in front of the line between both ends. Negative: behind it. */
  bend?: number;
};

/** A heavy leg on a broad round foot, as of an elephant or a sauropod. */
export const pillar = ({ from, to, widths: [top, middle, ankle], bend = 0 }: Pillar): Leg => {
  const knee = [from[0] + (to[0] - from[0]) * 0.5 + bend, from[1] + (to[1] - from[1]) * 0.5];
  return [
    `${from},${top} ${knee},${middle} ${to[0]},${to[1] - ankle},${ankle}`,
    outline('-0.8,-1.9 0.8,-1.9 1.05,-1.1 1.35,-0.45 1.5,0! -1.2,0! -1.12,-0.5 -1,-1.1', to, ankle),
  ];
};

/** A foot with three toes. The point is where the leg ends. */
const foot = (at: Point, size: number) =>
  placed(
    outline(`-9,-24 0,-28 9,-24 13,-15 24,-9 46,-7 58,-2 66,5! 54,3 42,5 30,5 36,8 46,14! 32,11 18,7
      4,7 -6,8 -16,13! -13,4 -11,-10`),
    0,
    at,
    size,
  );

type Stride = { hip: Point; size: number; slim?: number; reach?: number };

/** The legs of a biped, around its body. */
export function walker(
  { hip: [x, y], size, slim = 1, reach = 1 }: Stride,
  body: Paint[],
  arm: Paint[] = [],
) {
  const leg = (text: string): Leg => {
    const joints = pointsOf(text).map(
      ([dx, dy, width], i): Joint => [
        x + dx * size * reach,
        y + dy * size,
        width * size * (i < 2 ? Math.sqrt(slim) : slim),
      ],
    );
    const [ankleX, ankleY] = joints.at(-1)!;
    return [joints.join(' '), foot([ankleX, ankleY + 22 * size], size * Math.sqrt(slim))];
  };
  return [
    farLegs(leg('-14,12,34 -16,54,35 -22,92,25 -72,134,13 -80,178,10')),
    ...body,
    ...nearLegs(leg('0,4,42 24,46,43 46,90,30 12,142,14 38,184,11')),
    ...arm,
  ];
}

export const claws = (x: number, y: number, size: number, count = 2) =>
  each(count, (i) => placed(outline('-3,-4 10,-4 20,5! 8,3 -3,4'), i * 38, [x, y], size));
