/*
 * Draws ice-age mammals from the side, facing right, as ordered lists of paint layers. Most of
 * them describe a leg by its body joint, ground line and top width; `hind` or `fore` then supplies
 * the proportions, and `leg` turns these into joints and a foot. `behind` and `before` paint the
 * results on either side of the body layer, so the order within a list decides what overlaps what.
 * Tusks, horns and antlers follow the near legs, and small ink patches after them cover their
 * roots. The last animal gives its limbs as plain joints, because its pose does not fit those
 * proportions.
 */
import { front, ink, light, near, type Paint } from '../paint.ts';
import { disc, each, type Joint, limb, mirrored, outline } from '../shapes.ts';

/**
 * Describes a leg by what differs between animals. The bends of the leg are not given here; they
 * come from `hind` and `fore`.
 */
type Leg = {
  /** The joint at the body. */
  from: [x: number, y: number];
  /**
   * The y of the sole. It must be greater than the y of `from`, since y grows downward and the
   * difference is the height that scales the leg.
   */
  ground: number;
  /** How far the foot is in front of the hip or shoulder. */
  step?: number;
  /** Half the width at the top. The other widths follow from it. */
  width: number;
  /**
   * Factor for the widths below the top joint, 1 if left out. Above 1 it gives a column-like leg,
   * below 1 a slender one.
   */
  slim?: number;
  /**
   * Selects the outline of the foot only; the joints stay the same for both kinds.
   */
  foot: 'hoof' | 'paw';
};

/**
 * `x` is the ankle, `y` the sole and `w` half the ankle's width, so the hoof grows with the leg.
 * Its flat sole runs from one `w` behind the ankle to 1.9 in front.
 */
const hoof = (x: number, y: number, w: number) =>
  outline(
    `${x - w * 0.8},${y - w * 2} ${x + w * 0.8},${y - w * 2} ${x + w * 1.1},${y - w} ${x + w * 1.9},${y}! ${x - w},${y}! ${x - w},${y - w}`,
  );
/**
 * Takes the same measures as `hoof`, but the toes reach 2.9 times `w` forward and stay thick
 * almost to the tip.
 */
const paw = (x: number, y: number, w: number) =>
  outline(
    `${x - w * 0.9},${y - w * 1.9} ${x + w * 0.7},${y - w * 1.9} ${x + w * 1.7},${y - w * 1.5} ${x + w * 2.8},${y - w * 0.8} ${x + w * 2.9},${y}! ${x - w * 1.1},${y}! ${x - w * 1.2},${y - w}`,
  );
/**
 * Takes x and width from the last joint but y from the ground. That joint ends at 0.9 of the leg's
 * height, so using its own y would leave the foot hanging above the ground line.
 */
const footOf = ({ foot }: Leg, [x, , w]: Joint, ground: number) =>
  (foot === 'hoof' ? hoof : paw)(x, ground, w);

/**
 * Turns proportions into coordinates. In `shape`, `along` is the share of the way down, `ahead`
 * the shift forward as a share of the height, and `width` a share of the top width.
 */
function leg(
  part: Leg,
  shape: [along: number, ahead: number, width: number][],
): { joints: Joint[]; foot: string } {
  const { from, ground, step = 0, width, slim = 1 } = part;
  // Also scales the forward shifts, so a longer leg keeps the same angles at its joints.
  const height = ground - from[1];
  // For the near hind leg of `equus` the height is 426 - 198 = 228. Its second joint lies at x =
  // 134 - 14 * 0.36 + 0.1 * 228 = 151.76 and y = 198 + 0.36 * 228 = 280.08, with a width of 48 *
  // 0.62 * 0.8 = 23.8. The first joint ignores `slim`, so thigh and shoulder keep their full width
  // where they meet the body.
  const joints = shape.map(
    ([along, ahead, share], i): Joint => [
      from[0] + step * along + ahead * height,
      from[1] + along * height,
      width * share * (i === 0 ? 1 : slim),
    ],
  );
  // The foot needs the finished last joint, so it can only be made after the joints. `shape` must
  // not be empty.
  return { joints, foot: footOf(part, joints.at(-1)!, ground) };
}

/**
 * The second joint lies in front of the line and the third behind it, which gives the hind leg its
 * zigzag.
 */
const hind = (part: Leg) =>
  leg(part, [
    [0, 0, 1],
    [0.36, 0.1, 0.62],
    [0.64, -0.1, 0.3],
    [0.9, -0.04, 0.23],
  ]);
/**
 * Bends the opposite way to `hind` at the second joint, and far less below it, so the foreleg
 * looks nearly straight.
 */
const fore = (part: Leg) =>
  leg(part, [
    [0, 0, 1],
    [0.36, -0.06, 0.5],
    [0.66, 0.02, 0.3],
    [0.9, 0, 0.24],
  ]);

type Drawn = ReturnType<typeof leg>;
/**
 * Merges the far legs into one ink layer. It goes first in a list, so that the body covers the
 * tops of the legs.
 */
const behind = (...legs: Drawn[]): Paint =>
  ink(...legs.flatMap(({ joints, foot }) => [limb(...joints), foot]));
/**
 * Passes each leg to `near` separately and returns several layers, which callers have to spread
 * into their list.
 */
const before = (...legs: Drawn[]): Paint[] =>
  legs.flatMap(({ joints, foot }) => near(joints, foot));

/** The broad antler of a megaloceros. */
const antler = outline(
  `412,156 418,126 438,104 472,94 514,90 556,78 598,54 634,8! 608,24 588,30! 592,0 586,-32! 566,-6 550,14! 546,-20 532,-52! 518,-18 508,6!
    498,-26 480,-54! 474,-18 468,14! 450,-6 430,-20! 436,10 438,34! 414,56 398,84 392,116 392,156`,
);

/**
 * In the animals that use `behind` and `before`, the near legs stand 6 units lower than the far
 * ones, such as 436 against 430. This gives depth, so move both ground lines together.
 */
export const mammals = {
  // `slim` is above 1 here, so the legs hardly taper: the near hind leg goes from 58 to 58 * 0.62
  // * 1.32 = 47.5 at its second joint. The ink patch after the tusks overlaps their roots and must
  // stay behind them in the list.
  mammuthus: () => [
    behind(
      hind({ from: [150, 270], ground: 430, step: 22, width: 44, slim: 1.5, foot: 'hoof' }),
      fore({ from: [330, 270], ground: 430, step: 22, width: 42, slim: 1.5, foot: 'hoof' }),
    ),
    ink(
      outline(
        `44,206! 56,168 84,140 122,124 166,114 214,98 262,78 308,70 342,78! 354,52 372,30 394,18 416,20 432,36 442,62 452,92 466,124 472,160 470,200
          456,228 434,240! 424,250 400,262 380,290 372,330! 352,320 340,336!
          322,326 306,342! 286,330 268,344! 248,332 230,342! 210,328 192,338! 170,322 148,334! 120,310 84,300! 62,270 48,240`,
      ),
      limb(
        [450, 164, 24],
        [474, 228, 18],
        [480, 296, 13],
        [470, 350, 10],
        [488, 386, 8],
        [512, 376, 6],
      ),
      limb([52, 190, 9], [32, 232, 6], [28, 280, 5]),
      outline('22,272 34,272 36,312! 28,300 18,314!'),
    ),
    ...before(
      hind({ from: [112, 230], ground: 436, step: 0, width: 58, slim: 1.32, foot: 'hoof' }),
      fore({ from: [312, 250], ground: 436, step: 0, width: 50, slim: 1.42, foot: 'hoof' }),
    ),
    // The tusks sweep out and up again
    ...front(
      outline(
        '438,190 458,184 468,222 498,262 538,282 580,272 604,238 608,190! 622,232 612,282 574,314 522,312 476,286 448,242',
      ),
    ),
    ink(outline('424,160 462,160 466,194 434,204')),
    light(
      disc(430, 118, 5),
      limb([366, 92, 0], [350, 128, 4], [368, 168, 4], [392, 176, 0]),
      ...[0, 1, 2, 3, 4].map((i) =>
        limb(
          [176 + i * 26, 236 + (i % 2) * 14, 0],
          [174 + i * 26, 266 + (i % 2) * 14, 2.6],
          [182 + i * 26, 296 + (i % 2) * 14, 0],
        ),
      ),
    ),
  ],
  // Negative steps set the near feet back while positive ones set the far feet forward, so the
  // pairs do not hide each other. The seven light strokes climb the mane, from 352,78 to 418,14.4.
  equus: () => [
    behind(
      hind({ from: [156, 218], ground: 420, step: 30, width: 36, slim: 0.92, foot: 'hoof' }),
      fore({ from: [352, 226], ground: 420, step: 34, width: 28, slim: 0.95, foot: 'hoof' }),
    ),
    ink(
      outline(
        `92,170! 108,146 140,130 180,128 230,138 284,140 328,128 362,102 392,68 418,36 434,22! 438,6 450,20! 466,30 484,56 506,90 520,108 522,122
          508,134 492,134 474,120 454,108 438,112 426,138 412,178 398,218 372,246 330,262 280,266 230,262 188,256 150,262 112,246 94,212`,
      ),
      // An upright mane, like a wild horse's
      outline('330,124! 348,82 374,44 404,14 430,2! 440,28 404,82 352,128'),
      outline('100,160! 72,160 50,184 40,224 42,270 54,310! 66,284 76,246 84,212 104,190'),
    ),
    ...before(
      hind({ from: [134, 198], ground: 426, step: -14, width: 48, slim: 0.8, foot: 'hoof' }),
      fore({ from: [360, 212], ground: 426, step: -8, width: 36, slim: 0.84, foot: 'hoof' }),
    ),
    light(
      disc(462, 56, 4.5),
      limb([508, 112, 2.4], [512, 114, 2.4]),
      limb([452, 106, 0], [446, 84, 2.8], [432, 68, 0]),
      each(7, (i) => limb([352 + i * 11, 78 - i * 10.6, 1.6], [366 + i * 10, 96 - i * 11, 0])),
    ),
  ],
  // The four light strokes move 22 left and 10 down each time, following the slope of the back
  // behind the hump.
  bison: () => [
    behind(
      hind({ from: [150, 240], ground: 396, step: 26, width: 32, slim: 1.02, foot: 'hoof' }),
      fore({ from: [360, 260], ground: 396, step: 26, width: 30, slim: 1, foot: 'hoof' }),
    ),
    ink(
      outline(
        `78,178! 96,152 130,140 176,136 220,122 262,90 304,56 344,38 384,42 420,62 450,92! 478,102 502,122 522,152 536,184 540,210 530,228
          508,236! 500,262 488,288! 478,262 466,244! 452,262 440,292! 424,276 408,304! 392,286 376,304! 352,284 322,282 274,280 226,272 184,258 150,258 114,246 86,216`,
      ),
      limb([86, 172, 8], [60, 196, 5], [54, 244, 4]),
      outline('48,238 60,238 64,280! 54,266 44,280!'),
    ),
    ...before(
      hind({ from: [126, 204], ground: 402, step: -8, width: 46, slim: 0.8, foot: 'hoof' }),
      fore({ from: [338, 236], ground: 402, step: -4, width: 40, slim: 0.84, foot: 'hoof' }),
    ),
    ...front(outline('454,118 444,92 448,60 468,36! 466,66 476,92 492,112 480,126')),
    ink(outline('446,112 492,110 500,140 460,146')),
    light(
      disc(492, 158, 5),
      disc(526, 206, 3),
      limb([400, 82, 0], [388, 140, 4], [404, 200, 4], [438, 244, 0]),
      each(4, (i) =>
        limb(
          [352 - i * 22, 76 + i * 10, 0],
          [344 - i * 22, 112 + i * 10, 2.8],
          [352 - i * 22, 146 + i * 10, 0],
        ),
      ),
    ),
  ],
  // Both horns come after the near legs, the front one with an ink patch over its base, so neither
  // is hidden by the head.
  coelodonta: () => [
    behind(
      hind({ from: [158, 240], ground: 380, step: 24, width: 40, slim: 1.2, foot: 'hoof' }),
      fore({ from: [356, 254], ground: 380, step: 24, width: 36, slim: 1.2, foot: 'hoof' }),
    ),
    ink(
      outline(
        `62,196! 74,160 106,138 148,130 194,132 238,124 282,98 322,72 358,72 390,96 418,128! 414,104 426,92 438,108 442,134! 470,146 498,160 524,178 544,202 552,228 546,246
          526,250 502,240 474,232 446,238 420,258! 406,278 394,300! 376,284 360,304! 338,286 318,306! 296,290 276,308! 254,290 232,304! 208,284 176,278 128,266 84,242`,
      ),
      limb([70, 190, 8], [48, 220, 5], [46, 264, 4]),
      outline('40,258 52,258 54,292! 46,280 36,292!'),
    ),
    ...before(
      hind({ from: [126, 206], ground: 386, step: -6, width: 54, slim: 0.98, foot: 'hoof' }),
      fore({ from: [334, 232], ground: 386, step: 0, width: 44, slim: 1.04, foot: 'hoof' }),
    ),
    ...front(outline('522,196 530,162 546,122 566,90 584,70! 584,112 576,150 566,184 552,214')),
    ink(outline('516,190 556,200 556,226 526,226')),
    // The second, shorter horn
    ink(outline('474,156! 478,124 494,92! 500,130 504,168!')),
    light(
      disc(478, 176, 4.5),
      limb([548, 236, 0], [524, 238, 2.6], [506, 234, 0]),
      limb([380, 110, 0], [372, 158, 4], [388, 204, 0]),
    ),
  ],
  // One antler shape serves twice. Mirrored about x = 408 and painted before the body, it is the
  // far antler; unchanged and painted after the legs, it is the near one. The ink disc then covers
  // the place where the near antler meets the head.
  megaloceros: () => [
    behind(
      hind({ from: [176, 286], ground: 452, step: 24, width: 30, slim: 0.9, foot: 'hoof' }),
      fore({ from: [340, 290], ground: 452, step: 26, width: 24, slim: 0.92, foot: 'hoof' }),
    ),
    ink(mirrored(antler, 408)),
    ink(
      outline(
        `104,230! 118,206 150,194 196,194 244,202 290,200 326,186 354,168 378,152 400,146 424,148 444,158 468,176 490,192 494,204 484,214 462,214 440,210 424,214
          406,236 388,274 362,306 320,320 268,322 220,318 172,320 132,304 108,270`,
      ),
      outline('108,222! 92,226 86,250! 104,246!'),
      outline('402,156! 380,138 366,138! 376,158 400,170!'),
    ),
    ...before(
      hind({ from: [146, 258], ground: 458, step: -10, width: 42, slim: 0.74, foot: 'hoof' }),
      fore({ from: [334, 268], ground: 458, step: -6, width: 34, slim: 0.72, foot: 'hoof' }),
    ),
    ...front(antler),
    ink(disc(406, 160, 14)),
    light(disc(440, 172, 4), limb([490, 204, 0], [472, 206, 2.2], [458, 204, 0])),
  ],
  // The upright pose needs its own joints and feet, given directly as x, y and half width. The
  // first ink layer holds the far limbs and must stay before the body; the two `near` groups
  // follow it.
  megatherium: () => [
    ink(
      limb([236, 300, 40], [286, 350, 30], [256, 408, 20]),
      outline('234,404 276,404 310,420 324,432! 236,432!'),
      limb([328, 150, 26], [392, 176, 17], [430, 140, 12]),
      outline('420,146 438,136 462,112 490,102! 474,120 492,118! 470,132 484,138! 458,144 436,156'),
    ),
    ink(
      outline(
        `30,430! 60,404 96,366 120,320 136,268 156,212 190,162 236,122 284,96 318,74 340,44 368,24 398,20 424,32 446,50 454,64 444,76
          420,80 398,84 382,100 374,130 372,170 368,216 352,262 328,304 296,340 252,372 204,396 150,418 90,432`,
      ),
    ),
    light(disc(396, 42, 5), limb([448, 68, 0], [428, 66, 2.4], [412, 60, 0])),
    ...near(
      [
        [186, 306, 62],
        [248, 366, 42],
        [188, 412, 24],
      ],
      outline('164,410 210,406 252,422 268,436! 164,436!'),
    ),
    ...near(
      [
        [306, 158, 34],
        [328, 234, 21],
        [388, 240, 14],
      ],
      outline('378,232 398,230 426,240 452,264! 430,258 442,278! 420,264 424,282! 404,262 382,254'),
    ),
    light(
      each(5, (i) =>
        limb(
          [226 - i * 12, 170 + i * 22, 0],
          [216 - i * 12, 196 + i * 22, 2.8],
          [222 - i * 12, 222 + i * 22, 0],
        ),
      ),
    ),
  ],
};
