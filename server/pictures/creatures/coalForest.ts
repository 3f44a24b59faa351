import { ink, light, type Paint } from '../paint.ts';
import { both, each, limb, limbs, outline, type Point, turned } from '../shapes.ts';

const ahead = ([x, y]: Point, degrees: number, length: number): Point => [
  x + Math.cos((degrees * Math.PI) / 180) * length,
  y + Math.sin((degrees * Math.PI) / 180) * length,
];

/** A twig between its narrow leaves. */
function twig(from: Point, degrees: number, length: number, half: number): string {
  const leaves = each(Math.round(length / 7), (i) => {
    const [x, y] = [from[0] + i * 7, from[1]];
    return [-1, 1]
      .map((side) =>
        limb(`0,0,1.7 7,${side * (half + 6)},1.5 17,${side * (half + 11)},0.4`, [x, y]),
      )
      .join('');
  });
  const stem = limb(`${from},${half} ${from[0] + length},${from[1]},${half * 0.76}`);
  return turned(leaves + stem, degrees, from);
}

/** A branch that forks repeatedly, and ends in cones. */
function fork(from: Point, degrees: number, length: number, half: number, times: number): string {
  const to = ahead(from, degrees, length);
  const branch =
    times > 2 ? limb(`${from},${half} ${to},${half * 0.76}`) : twig(from, degrees, length, half);
  if (times === 0) {
    return branch + limb(`${to},3 ${ahead(to, degrees, 13)},5 ${ahead(to, degrees, 27)},1.4`);
  }
  const part = [0, 20, 25, 29, 32][times]!;
  return (
    branch +
    fork(to, degrees - part, length * 0.86, half * 0.72, times - 1) +
    fork(to, degrees + part, length * 0.86, half * 0.72, times - 1)
  );
}

/** Heights of the joints in a calamite's stem. */
const stemJoints = [44, 84, 128, 176, 228, 284, 344, 408, 468];

/** A ring of branches around a joint, each bent upwards. */
const ring = (x: number, y: number, reach: number, rise: number) =>
  both(
    each(4, (i) => {
      const out = reach * [1, 0.84, 0.6, 0.3][i]!;
      const up = rise * [0.4, 0.78, 1.04, 1.2][i]!;
      const at = (k: number): Point => [x + 8 + out * k, y - up * k ** 1.9];
      return limb(`${at(0)},4 ${at(0.35)},3.8 ${at(0.7)},3.2 ${at(1)},1`);
    }),
    x,
  );

/** A young stem without branches, which ends in a cone. */
function shoot(x: number, top: number, half: number): Paint[] {
  const neck = half * 0.7;
  return [
    ink(
      outline(`${-half},524! ${-neck},${top + 40}! ${neck},${top + 40}! ${half},524!`, [x, 0]),
      limb(`0,44,${neck} 0,24,${half * 1.1} 0,0,${half * 0.3}`, [x, top]),
    ),
    light(
      limbs(
        Math.floor((480 - top) / 38),
        `${x - half - 4},${top + 48},2 ${x + half + 4},${top + 48},2`,
        '0,38',
      ),
    ),
  ];
}

export const coalForest = {
  lepidodendron: () => [
    ink(
      outline(`264,470! 274,400 280,320 285,216! 315,216! 320,320 326,400 336,470! 362,484 404,490!
        196,490! 238,484`),
      fork([300, 224], -90, 66, 15, 4),
    ),
    light(
      each(36, (n) => {
        const [row, column] = [Math.floor(n / 3), n % 3];
        const [x, y] = [300 + (column - 1) * 12 + (row % 2 ? 6 : 0), 246 + row * 18];
        return row % 2 && column === 2 ? '' : outline('0,-8! 4,0! 0,8! -4,0!', [x, y]);
      }),
    ),
  ],
  calamites: () => [
    ...shoot(178, 300, 11),
    ...shoot(424, 350, 10),
    ink(
      outline('272,524! 280,360 288,180 294,30! 306,30! 312,180 320,360 328,524!'),
      limb('300,34,6 300,18,9 300,-4,3'),
      ...stemJoints
        .slice(0, -2)
        .map((y, i) => ring(300, y, 30 + Math.sin((i + 0.6) / 2.7) * 106, 38 + i * 3.4)),
      outline('130,520! 300,510 480,520! 490,532! 120,532!'),
    ),
    light(
      ...stemJoints.map((y) => limb('268,5,2.4 332,5,2.4', [0, y])),
      // The stem is ribbed
      ...[356, 420, 480].flatMap((y) =>
        [-11, 0, 11].map((x) => limb('300,0,0 300,20,2 300,42,0', [x, y])),
      ),
    ),
  ],
};
