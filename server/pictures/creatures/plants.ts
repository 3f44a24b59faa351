/*
 * Draws plants, mostly fossil ones, as lists of paint layers built from a few repeated parts.
 * `leaf` is the basic shape; `leaves`, `frond` and `bough` combine it, and `stalk` tells them
 * where along a bent line to attach it and at what angle. Parts are usually laid out pointing
 * right and then turned about their point of attachment, so 0 degrees is right and -90 is up.
 * Upright trees are drawn as a right half that is repeated on the left of x = 300. Variation comes
 * from the index or the share of the way along, without randomness, so a plant looks the same each
 * time.
 */
import { front, ink, light } from '../paint.ts';
import {
  around,
  both,
  disc,
  each,
  limb,
  limbs,
  outline,
  type Point,
  placeOn,
  pointsOf,
  turned,
} from '../shapes.ts';

/** A leaf from its stalk to its tip. */
function leaf(at: Point, degrees: number, length: number, half: number, blunt: number): string {
  // The leaf's second widest point moves toward the tip as `blunt` grows: it lies at 0.65 of the
  // length for 0.1 and at 0.92 for 1.
  const shoulder = 0.62 + blunt * 0.3;
  // The tip gets its `!` only when `blunt` is below 0.6, so exactly 0.6 already has the unmarked,
  // rounder tip.
  const shape = outline(
    `0,0! ${length * 0.22},${-half * 0.86} ${length * 0.5},${-half}
      ${length * shoulder},${-half * 0.7} ${length},0${blunt < 0.6 ? '!' : ''}
      ${length * shoulder},${half * 0.7} ${length * 0.5},${half} ${length * 0.22},${half * 0.86}`,
    at,
  );
  // The shape was laid out to the right of `at`, so turning it about `at` keeps the stalk end in
  // place.
  return turned(shape, degrees, at);
}

/** Two equal leaves that spread from a stalk. */
const leaves = (
  at: Point,
  degrees: number,
  spread: number,
  length: number,
  half: number,
  blunt: number,
) =>
  leaf(at, degrees - spread, length, half, blunt) + leaf(at, degrees + spread, length, half, blunt);

/** Evenly spaced positions on a bent stalk, with its direction there. */
function stalk(line: string, count: number) {
  const joints = pointsOf(line);
  // Because of the `slice`, index i is the joint at the start of each segment. There is one length
  // fewer than there are joints.
  const lengths = joints
    .slice(1)
    .map(([x, y], i) => Math.hypot(x - joints[i]![0], y - joints[i]![1]));
  const total = lengths.reduce((sum, length) => sum + length, 0);
  return Array.from({ length: count }, (_, n) => {
    // The first position is the start of the line and the last its end, so `count` must be at
    // least 2; 1 would divide zero by zero.
    const share = n / (count - 1);
    let rest = share * total;
    let i = 0;
    // Walks to the segment that holds the position, using up the lengths before it. The bound
    // keeps the end of the line on the last segment even if rounding leaves a little too much.
    while (i < lengths.length - 1 && rest > lengths[i]!) rest -= lengths[i++]!;
    // The whole part of the number is the segment and the fraction the way along it. With lengths
    // of 100 and 50, a share of 0.8 is 120 along, which leaves 20 and gives 1.4.
    const { at, angle } = placeOn(joints, i + rest / lengths[i]!);
    return { at, degrees: (angle * 180) / Math.PI, share };
  });
}

/** A stalk that becomes thinner or thicker. */
const stem = (line: string, from: number, to: number) => {
  // Width changes evenly per joint, not per distance. Five joints from 13 to 6 get 13, 11.25, 9.5,
  // 7.75 and 6. The line needs at least two joints.
  const joints = pointsOf(line).map(
    ([x, y], i, { length }) => `${x},${y},${from + ((to - from) * i) / (length - 1)}`,
  );
  return limb(joints.join(' '));
};

/** A frond whose side branches carry leaflets. */
function frond(
  line: string,
  branches: number,
  reach: (share: number) => number,
  leaflet: { step: number; length: number; half: number; blunt: number },
): string {
  const parts = stalk(line, branches).flatMap(({ at: [x, y], degrees, share }) => {
    const length = reach(share);
    // Keeps the spacing of leaflets near `step` whatever the length, with at least two pairs. A
    // branch of 121 with a step of 19 gets 6.
    const count = Math.max(2, Math.round(length / leaflet.step));
    const branch =
      limb(`0,0,2.6 ${length},0,1.2`, [x, y]) +
      each(count, (i) => {
        // The 0.8 keeps the first pair off the stalk and the last short of the tip: six pairs run
        // from 0.13 to 0.97.
        const k = (i + 0.8) / count;
        // Leaflets shrink toward the tip, and branches shorter than 45 have smaller ones
        // throughout.
        const size = (1.05 - k * 0.6) * Math.min(1, 0.5 + length / 90);
        return leaves(
          [x + length * k, y],
          0,
          64,
          leaflet.length * size,
          leaflet.half * size,
          leaflet.blunt,
        );
      }) +
      leaf([x + length * 0.92, y], 0, leaflet.length * 0.6, leaflet.half * 0.7, leaflet.blunt);
    // The branch is built once, pointing right, and used for both sides at 58 degrees from the
    // stalk's direction there.
    return turned(branch, degrees - 58, [x, y]) + turned(branch, degrees + 58, [x, y]);
  });
  return parts.join('') + stem(line, 7, 1.6);
}

/** A tree's bough that carries sprays. */
function bough(
  from: Point,
  to: Point,
  sprays: number,
  length: number,
  half: number,
  sag: number,
): string {
  // A negative `sag` lifts the middle, since y grows downward. From 304,250 to 500,204 with -14
  // the middle is 402,213.
  const middle = [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + sag];
  // A point in a template string becomes `x,y`, which is the form that the line parser and `limb`
  // read.
  const line = `${from} ${middle} ${to}`;
  // The first position is dropped so that no leaves grow inside the trunk. Sprays shrink toward
  // the tip, where a single leaf continues the bough's final direction.
  return (
    limb(`${from},6 ${middle},4 ${to},1.6`) +
    stalk(line, sprays)
      .slice(1)
      .map(({ at, degrees, share }) =>
        leaves(at, degrees, 46, length * (1.1 - share * 0.5), half, 0.7),
      )
      .join('') +
    leaf(to, stalk(line, 2)[1]!.degrees, length * 0.7, half, 0.7)
  );
}

/** A ring of a tree's wood. */
const ring = (x: number, y: number, rx: number, ry: number) =>
  limb(
    each(25, (i) => {
      // Steps of 15 degrees; the 25th point falls on the first again and closes the ring.
      const angle = (i * Math.PI) / 12;
      // The space at the end separates the joints once they are strung together. Using `rx` in the
      // sine shifts the thick and thin places, so that the rings differ.
      return `${around([x, y], angle, rx, ry)},${1.9 + Math.sin(angle * 1.5 + rx) * 0.8} `;
    }),
  );

export const plants = {
  archaeopteris: () => [
    ink(
      outline(`284,420! 288,300 292,180 296,60 304,60 308,180 312,300 316,420! 344,432 376,436!
        224,436! 256,432`),
      both(
        bough([304, 250], [500, 204], 10, 34, 8, -14) +
          bough([304, 200], [470, 138], 9, 33, 8, -14) +
          bough([303, 150], [430, 78], 8, 31, 8, -12) +
          bough([302, 104], [378, 30], 6, 28, 7, -8) +
          bough([306, 296], [480, 272], 9, 32, 8, -10),
        300,
      ),
      leaf([300, 70], -90, 62, 10, 0.7) + leaves([300, 62], -90, 20, 46, 8, 0.7),
    ),
  ],
  // A piece of the jointed stem, its long leaves in rings
  neocalamites: () => [
    ink(
      ...[110, 300, 490].map((x, ring) =>
        each(7, (i) => {
          // The middle leaf of seven is the longest and each whorl is 8 shorter than the one
          // before. In the first, the lengths run from 126 up to 150 and back.
          const length = 150 - Math.abs(i - 3) * 8 - ring * 8;
          // Runs from 28 to 118 degrees, so the last two leaves lean backward. The opposite signs
          // below mirror the whorl above and below the stem.
          const lean = 28 + i * 15;
          return leaf([x, 170], -lean, length, 6.6, 0.1) + leaf([x, 230], lean, length, 6.6, 0.1);
        }),
      ),
    ),
    ...front(
      outline('20,166! 110,170 110,230 20,234!'),
      outline('110,168! 300,172! 300,228! 110,232!'),
      outline('300,173! 490,176! 490,224! 300,227!'),
      outline('490,176! 590,180! 590,220! 490,224!'),
    ),
    light(
      limbs(3, '110,160,3 110,240,3', '190,0'),
      ...[
        '30,180,0 66,180,2.2 100,180,0',
        '122,180,0 204,180,2.2 290,180,0',
        '312,180,0 394,180,2.2 480,180,0',
        '502,180,0 540,180,2.2 582,180,0',
      ].map((first) => limbs(5, first, '0,10')),
    ),
  ],
  // Branches reach 140 about a quarter of the way along. The clamp holds the sine at zero near the
  // tip, where they stay at 40 instead of shrinking further.
  neuropteris: () => [
    ink(
      frond(
        '20,330 130,268 260,206 400,146 560,60',
        11,
        (share) => 40 + Math.sin(Math.min(1, share * 0.86 + 0.3) * Math.PI) * 100,
        { step: 19, length: 25, half: 8.4, blunt: 0.9 },
      ),
    ),
  ],
  autunia: () => [
    ink(
      frond(
        '20,310 140,266 280,212 420,146 540,50',
        8,
        (share) => 64 + Math.sin(Math.min(1, share * 0.9 + 0.2) * Math.PI) * 96,
        {
          step: 24,
          length: 34,
          half: 13,
          blunt: 1,
        },
      ),
    ),
  ],
  // Fronds like the fingers of a hand
  weichselia: () => [
    ink(
      limb('300,420,13 300,330,10 300,280,9'),
      ...[-78, -52, -26, 0, 26, 52, 78].map((degrees) => {
        const length = 244 - Math.abs(degrees) * 0.3;
        const body =
          limb(`300,284,6 ${300 + length * 0.5},284,4.4 ${300 + length},284,1.4`) +
          each(17, (i) => {
            // The 17 pairs run from 0.14 to 0.972 of the frond, leaving a bare piece at its base.
            const k = 0.14 + i * 0.052;
            // The clamp to 1 is essential: beyond it the sine would be negative, and a negative
            // number to the power 0.7 is NaN. The last pair needs it, as 0.972 * 0.94 + 0.12 is
            // 1.03; its size is then about 5.
            const size = Math.sin(Math.min(1, k * 0.94 + 0.12) * Math.PI) ** 0.7 * 33 + 5;
            return leaves([300 + length * k, 284], 0, 68, size, 4.6, 0.6);
          });
        // The frond was laid out to the right, so subtracting 90 makes 0 degrees stand upright.
        return turned(body, degrees - 90, [300, 284]);
      }),
    ),
  ],
  cordaites: () => {
    const line = '20,320 150,270 300,226 440,176 530,120';
    // Shared by the leaves and their veins, so that both start from the same points.
    const places = stalk(line, 9).slice(1);
    return [
      ink(
        stem(line, 13, 6),
        ...places.map(({ at, degrees, share }, i) => {
          const spread = 40 + (i % 2) * 12;
          return (
            leaf(at, degrees - spread, 190 - share * 40, 17, 0.8) +
            leaf(at, degrees + spread, 180 - share * 40, 17, 0.8)
          );
        }),
        leaf([526, 124], -34, 130, 15, 0.8),
      ),
      light(
        ...places.map(({ at, degrees, share }, i) => {
          // Must equal the spread used for the leaves above, or the veins would no longer lie on
          // them.
          const spread = 40 + (i % 2) * 12;
          const vein = limb(`24,0,0 90,0,2.4 ${150 - share * 40},0,0`, at);
          return turned(vein, degrees - spread, at) + turned(vein, degrees + spread, at);
        }),
      ),
    ];
  },
  walchia: () => {
    const line = '20,290 150,252 300,204 440,142 560,50';
    // Builds a twig to the right with a pair of needles every 8 units, then turns it, so the
    // needles keep their angle to the twig.
    const spray = ([x, y]: Point, degrees: number, length: number) =>
      turned(
        limb(`0,0,4.6 ${length},0,2`, [x, y]) +
          each(Math.round(length / 8), (i) => leaves([x + 4 + i * 8, y], 0, 38, 17, 2.8, 0.1)) +
          leaf([x + length - 2, y], 0, 15, 3, 0.1),
        degrees,
        [x, y],
      );
    return [
      ink(
        stem(line, 9, 3),
        ...stalk(line, 14)
          .slice(1)
          .map(({ at, degrees, share }) => {
            const length = 50 + Math.sin(Math.min(1, share * 0.9 + 0.16) * Math.PI) * 104;
            return spray(at, degrees - 58, length) + spray(at, degrees + 58, length);
          }),
      ),
    ];
  },
  // A log turned to stone, broken across
  araucarioxylon: () => [
    ink(
      outline(`206,60! 330,52 450,62 560,54! 590,70 580,110! 596,140 584,176! 598,214 578,250!
        560,272 540,280! 440,284 330,280 206,290!`),
      disc(190, 175, 116, 128),
    ),
    light(
      limb('214,52,0 270,90,4.4 296,175,4.4 270,262,4.4 214,298,0'),
      ...[96, 78, 60, 42, 24].map((r, i) => ring(184 - i * 2, 175, r, r * 1.13)),
      each(7, (i) => turned(limb('214,175,0 254,175,2.6 288,175,1'), i * 51 + 12, [184, 175])),
      ...pointsOf('310,88,540 326,124,470 330,160,560 328,200,500 318,238,550').map(
        ([x, y, end], i) =>
          limb(`${x},0,0 ${(x + end) / 2},${i % 2 ? 7 : -6},3 ${end},2,0`, [0, y]),
      ),
      disc(430, 142, 15, 8),
      disc(510, 222, 12, 7),
    ),
    ink(disc(430, 142, 8, 3.4), disc(510, 222, 6, 3)),
  ],
  araucaria: () => [
    ink(
      outline(`287,420! 290,260 294,100 298,20! 302,20! 306,100 310,260 313,420! 340,430 360,432!
        240,432! 260,430`),
      both(
        each(8, (i) => {
          const y = 52 + i * 28;
          // Gives the crown its outline: 122 at the top, about 203 at the fourth bough and 104 at
          // the lowest.
          const reach = 66 + Math.sin(((i + 1.2) / 9) * Math.PI) * 138;
          // The tips of the upper boughs hang below `y` and those of the lower ones rise above it,
          // from 8 below to 8.8 above.
          const [ex, ey] = [300 + reach, y + 8 - i * 2.4];
          return (
            limb(`300,${y - 6},5 ${300 + reach * 0.5},${y + 12},5 ${ex},${ey},5`) +
            each(4, (k) => {
              const share = 0.42 + k * 0.19;
              // Lifts the tufts toward the tip, roughly following the curve of the bough.
              const [x, yy] = [300 + reach * share, y + 9 - Math.abs(share - 0.5) * 16];
              return (
                limb('0,0,6 13,-13,7 21,-21,3', [x, yy]) + limb('0,0,5 14,9,5 24,10,2', [x, yy])
              );
            })
          );
        }),
        300,
      ),
      limb('300,44,8 300,12,7 300,0,3'),
    ),
  ],
  ginkgo: () => [
    ink(
      outline(`292,262! 244,226 178,196 108,186 46,196! 40,168 46,148! 58,108 84,72! 104,62 110,40!
        146,14 190,0! 206,10 222,-6! 250,-6 276,2! 286,40 296,92! 308,40 322,0! 350,-8 378,-4!
        392,10 410,2! 452,18 486,46! 492,66 512,76! 538,112 550,152! 548,170 556,196! 494,186
        424,196 358,226 310,262!`),
      limb('300,250,8 304,310,6 322,366,5 356,404,6.4'),
    ),
    light(
      each(18, (i) => {
        const angle = Math.PI * (1.06 + (i / 17) * 0.88);
        // The double minus lengthens the outer veins: 225 in the middle and 241 at the edges.
        const reach = 224 - Math.abs(i - 8.5) * -2;
        const at = (k: number): Point => [
          300 + Math.cos(angle) * reach * k * 1.02,
          262 + Math.sin(angle) * reach * k - Math.sin(k * Math.PI) * 8,
        ];
        // The two middle veins are left out because the leaf's outline is notched there, down to
        // 296,92.
        return i === 8 || i === 9 ? '' : limb(`${at(0.2)},0 ${at(0.6)},2 ${at(0.96)},2.4`);
      }),
    ),
  ],
  archaefructus: () => [
    ink(
      ...[
        '300,400 280,320 230,250 196,170 200,90 222,20',
        '300,400 316,310 330,220 326,130 310,40',
        '300,400 344,330 402,270 436,190 438,110',
      ].flatMap((line) => {
        const places = stalk(line, 24);
        return [
          stem(line, 5, 2.4),
          // Pods above, fine leaves below
          ...places
            .slice(13)
            .map(({ at, degrees }, i) => leaf(at, degrees + (i % 2 ? 34 : -34), 34, 6.4, 0.6)),
          ...places
            .slice(3, 12)
            .filter((_, i) => i % 2 === 0)
            .flatMap(({ at, degrees }, i) => {
              // Counts after the filter, so the sides alternate. The index before it would be even
              // for each leaf kept and would put them all on one side.
              const side = i % 2 ? 1 : -1;
              return [-26, -9, 9, 26].map((fan) =>
                turned(
                  limb(`0,0,2.6 36,0,2 66,${fan * 0.2},1`, at) + limb('36,0,1.8 60,-10,0.8', at),
                  degrees + side * 62 + fan,
                  at,
                ),
              );
            }),
        ];
      }),
      limb('300,396,5 270,420,2.6 240,426,1'),
      limb('300,396,5 308,424,2.6 300,446,1'),
      limb('300,396,5 334,418,2.6 364,420,1'),
    ),
  ],
  sabalites: () => [
    ink(
      each(23, (i) => {
        // The fan is centred on the twelfth leaf, at -90.1 degrees. The light lines start 4.4
        // degrees later with the same step, which puts them between neighbouring leaves, so change
        // both together.
        const degrees = -188 + i * 8.9;
        return leaf([300, 270], degrees, 262 - Math.abs(i - 11) * 2.6, 21, 0.15);
      }),
      outline('276,284! 286,250 300,216 314,250 324,284!'),
      limb('300,270,10 302,340,8 312,414,9'),
    ),
    light(
      each(22, (i) =>
        turned(limb('356,270,0 430,270,2.6 500,270,3.4'), -183.6 + i * 8.9, [300, 270]),
      ),
      limb('284,286,0 300,232,3 316,286,0'),
    ),
  ],
  metasequoia: () => [
    ink(
      outline(`288,420! 291,260 295,100 299,0! 301,0! 305,100 309,260 312,420! 334,430 350,432!
        250,432! 266,430`),
      both(
        each(13, (i) => {
          const y = 30 + i * 27;
          // Grows evenly from 22 to 170.8 on the way down, which gives the tree its cone shape.
          const reach = 22 + i * 12.4;
          return (
            limb(`300,4,5 ${300 + reach * 0.6},3,4.4 ${300 + reach},-8,1.6`, [0, y]) +
            each(3 + Math.floor(i * 0.9), (k) => {
              // The divisor is one more than the number of twigs, so the last stops short of the
              // tip. Both use the same rounding and must change together.
              const share = (k + 1) / (4 + Math.floor(i * 0.9));
              const x = 300 + reach * share;
              return (
                leaf([x, y + 2 - share * 5], 64, 24 - share * 6, 5.6, 0.5) +
                leaf([x, y + 2 - share * 5], -36, 17 - share * 4, 4.6, 0.5)
              );
            }) +
            leaf([300 + reach * 0.9, y - 6], -14, 24, 5.6, 0.5)
          );
        }),
        300,
      ),
    ),
  ],
};
