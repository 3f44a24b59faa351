/*
 * Draws shells as lists of paint layers: ink builds a solid silhouette, then light cuts ribs,
 * growth lines and openings out of it, so a cut must come after the ink it is meant to mark.
 * Shapes start as text with y pointing down, become path strings, and are joined within a layer.
 * `fan` and `growth` compute such strings from a hinge and an edge, while `tower` builds a
 * complete drawing from four numbers. The keys of `shells` become the ids in `figures`, so
 * renaming one changes which drawing is found.
 */
import { ink, light, type Paint } from '../paint.ts';
import { around, both, disc, each, limb, outline, type Point, pointsOf } from '../shapes.ts';

/** Ribs from the hinge to the edge of the shell. */
const fan = (count: number, hinge: Point, edge: (share: number) => Point, width: number) =>
  each(count, (i) => {
    // Runs from 0 at the first rib to 1 at the last. There must be at least two ribs, as a single
    // one would divide 0 by 0.
    const share = i / (count - 1);
    const [x, y] = edge(share);
    // A point `k` of the way from hinge to edge. `bend` pushes it sideways, by up to half its
    // value: with 20, the first rib moves 10 to the left, the last 10 to the right, and the middle
    // one stays straight. This bows ribs outwards only if `edge` runs from left to right.
    const at = (k: number, bend = 0): Point => [
      hinge[0] + (x - hinge[0]) * k + bend * (share - 0.5),
      hinge[1] + (y - hinge[1]) * k,
    ];
    // A point in a template turns into "x,y", so only the half width has to be added. Ribs begin
    // at a fifth of the way because they would run together at the hinge.
    return limb(`${at(0.2)},0 ${at(0.6, 20)},${width * 0.8} ${at(1)},${width}`);
  });

/** Growth lines: copies of a curve, scaled down towards the hinge. */
const growth = (shares: number[], [x, y]: Point, edge: string, width = 2.4) =>
  shares
    .map((share) => {
      // With the hinge at y = 52, a share of 0.62 moves an edge point at y = 312 to 52 + 260 *
      // 0.62 = 213.2.
      const joints = pointsOf(edge).map(
        ([edgeX, edgeY]) => `${x + (edgeX - x) * share},${y + (edgeY - y) * share}`,
      );
      // The first and last joints get no width, so that the line fades out at both ends. The edge
      // needs at least three points, or the middle part would be a joint without coordinates.
      return limb(
        `${joints[0]},0 ${joints.slice(1, -1).join(`,${width} `)},${width} ${joints.at(-1)},0`,
      );
    })
    .join('');

type Tower = {
  whorls: number;
  length: number;
  /**
   * Half the width at the mouth, not the whole: `halfAt` widens from 5 at the tip to this.
   */
  base: number;
  /** Lines around each whorl. Without them, it has knobs. */
  bands: number;
};

/** A tall snail's shell, its tip at the upper left. */
function tower({ whorls, length, base, bands }: Tower): Paint[] {
  const grow = 1.26;
  // The length of all whorls if the first is 1, as the sum of a geometric series. Nine whorls give
  // about 26.9, so on a length of 440 the first takes about 16 and the last about 104.
  const total = (grow ** whorls - 1) / (grow - 1);
  const [ux, uy] = [Math.cos(0.42), Math.sin(0.42)];
  // Turns shell coordinates into picture coordinates: `along` runs from the tip down the axis, and
  // `aside` is the distance across it, positive towards the lower left.
  const place = (along: number, aside: number): Point => [
    along * ux - aside * uy,
    along * uy + aside * ux,
  ];
  const corner = (along: number, aside: number) =>
    place(along, aside)
      .map((v) => v.toFixed(1))
      .join(',');
  // The borders between whorls, measured from the tip. There is one more than there are whorls,
  // from 0 to the full length, so that whorl `i` lies between steps `i` and `i + 1`.
  const steps = Array.from(
    { length: whorls + 1 },
    (_, i) => ((grow ** i - 1) / (grow - 1) / total) * length,
  );
  const last = steps.at(-1)!;
  const halfAt = (along: number) => 5 + (base - 5) * (along / length);
  const whorl = (i: number) => {
    const [from, to] = [steps[i]!, steps[i + 1]!];
    const [a, b] = [halfAt(from), halfAt(to)];
    const middle = (from + to) / 2;
    // The sides swell beyond the straight cone by 14% of the whorl's length. As only the four ends
    // are corners, the curve through this point is smooth.
    const bulge = (a + b) / 2 + (to - from) * 0.14;
    // One side moves back along the axis and the other forward, which makes the whorls slant as
    // turns of a spiral do.
    const slope = (to - from) * 0.3;
    return outline(`${corner(from - slope, -a)}! ${corner(middle - slope, -bulge)}
      ${corner(to - slope, -b)}! ${corner(to + slope, b)}! ${corner(middle + slope, bulge)}
      ${corner(from + slope, a)}!`);
  };
  const seam = (at: number, width: number) => {
    // Reaches 8 beyond the cone on either side, so that the cut also notches the silhouette.
    const half = halfAt(at) + 8;
    // Follows the slant of the whorl that ends here without knowing its index. It is a little
    // flatter: at the end of nine whorls on 440, about 27 against 31.
    const slope = ((at * (grow - 1)) / grow) * 0.3;
    return limb(`${place(at - slope, -half)},${width} ${place(at + slope * 0.5, 0)},${width}
      ${place(at + slope, half)},${width}`);
  };
  const marks = (i: number) => {
    const [from, wide] = [steps[i]!, steps[i + 1]! - steps[i]!];
    if (bands === 0) {
      const at = from + wide * 0.34;
      return each(5, (k) => {
        // Gives -0.8, -0.4, 0, 0.4 and 0.8, which spreads the knobs across the whorl but keeps
        // them off its edges.
        const share = (k - 2) / 2.5;
        return disc(...place(at + share * wide * 0.3, halfAt(at) * share), 1.6 + i * 0.42);
      });
    }
    return each(bands, (k) => {
      // Divides the whorl evenly without touching its seams: three bands lie at a quarter, a half
      // and three quarters.
      const at = from + (wide * (k + 1)) / (bands + 1);
      const half = halfAt(at) * 0.9;
      const slope = wide * 0.3;
      return limb(`${place(at - slope, -half)},0 ${place(at + slope * 0.4, 0)},${1.1 + i * 0.1}
        ${place(at + slope, half)},0`);
    });
  };
  // The first ink joins the whorls with the wide lip around the mouth. The opening is cut last,
  // inside that lip.
  return [
    ink(
      each(whorls, whorl),
      outline(`${corner(last - 30, -base)} ${corner(last + 6, -base * 0.9)}
        ${corner(last + base * 0.7, -base * 0.3)} ${corner(last + base * 1.1, base * 0.3)}
        ${corner(last + base * 0.8, base * 0.86)} ${corner(last + 10, base * 1.05)}
        ${corner(last - 20, base)}`),
    ),
    light(
      ...steps.slice(1, -1).map((at, i) => seam(at, 1.2 + i * 0.22)),
      seam(last, 3),
      bands > 0 ? each(whorls, marks) : '',
    ),
    ...(bands > 0 ? [] : [light(each(whorls, marks))]),
    light(
      outline(`${corner(last + base * 0.1, base * 0.05)} ${corner(last + base * 0.5, base * 0.02)}
        ${corner(last + base * 0.86, base * 0.36)} ${corner(last + base * 0.62, base * 0.74)}
        ${corner(last + base * 0.2, base * 0.8)} ${corner(last, base * 0.44)}`),
    ),
  ];
}

/** The keels of an ecphora: height and length of each. */
const keels = [
  { y: 76, reach: 96 },
  { y: 140, reach: 148 },
  { y: 194, reach: 164 },
  { y: 248, reach: 156 },
  { y: 298, reach: 116 },
];

export const shells = {
  // The ribs end on the lower half of an ellipse, from 38,78 on the left to 562,78 on the right.
  // The closing ink raises a small beak above the hinge line.
  rafinesquina: () => [
    ink(
      outline(`20,60! 300,46 580,60! 566,120 536,190 480,256 400,304 300,320 200,304 120,256 64,190
        34,120`),
    ),
    light(
      fan(31, [300, 52], (share) => around([300, 78], Math.PI * (1 - share), 262, 226), 2.2),
      growth([0.62, 0.84], [300, 52], '52,76 90,200 190,290 300,312 410,290 510,200 548,76'),
    ),
    ink(outline('262,54! 300,34 338,54! 300,66')),
  ],
  // Each listed point is the lower end of a rib on the right. Mirroring at x = 300 makes sixteen
  // ribs out of eight, so both halves change together.
  platystrophia: () => [
    ink(
      outline(`34,150! 110,112 190,92 250,74 300,66 350,74 410,92 490,112 566,150! 560,200 534,250!
        514,250 500,274! 478,272 462,292! 440,288 422,306! 400,298 380,312! 362,288 346,264! 324,252
        300,250! 276,252 254,264! 238,288 220,312! 200,298 178,306! 160,288 138,292! 122,272
        100,274! 86,250 66,250! 40,200`),
    ),
    light(
      both(
        pointsOf('554,214 524,262 488,284 450,300 410,312 370,300 336,260 312,252')
          .map(([x, y]) =>
            limb(`${318 + (x - 318) * 0.1},${96 + (y - 96) * 0.16},0
              ${300 + (x - 300) * 0.6},${90 + (y - 90) * 0.56},3.4 ${x},${y},5`),
          )
          .join(''),
        300,
      ),
      limb('60,146,0 180,118,3 300,108,3.4 420,118,3 540,146,0'),
    ),
  ],
  // The angles go slightly past level on both sides, and the middle rib points straight down. It
  // ends at y = 344, beyond the edge at 334, and so notches the outline.
  atrypa: () => [
    ink(
      outline(`300,30 340,36 400,56 454,98 488,158 492,224 462,286 408,330 346,344 300,334 254,344
        192,330 138,286 108,224 112,158 146,98 200,56 260,36`),
    ),
    light(
      fan(
        21,
        [300, 44],
        (share) => around([300, 176], Math.PI * (1.08 - share * 1.16), 190, 168),
        3,
      ),
      growth(
        [0.5, 0.74, 0.92],
        [300, 40],
        '124,150 116,230 186,316 300,336 414,316 484,230 476,150',
        2.8,
      ),
      limb('262,50,0 300,64,3.4 338,50,0'),
    ),
  ],
  cyrtospirifer: () => [
    ink(
      outline(`4,128! 90,116 180,102 250,82 280,58 300,50 320,58 350,82 420,102 510,116 596,128!
        556,170 502,216 440,254 380,280 340,294! 328,280 312,270 300,268 288,270 272,280 260,294!
        220,280 160,254 98,216 44,170`),
    ),
    light(
      both(
        each(13, (i) => {
          const x = 334 + i * 19;
          // Rises from 290 at the first rib to 150 at the thirteenth, with the square adding the
          // last 8, to follow the lower edge outwards.
          const y = 290 - i * 11 - (i / 12) ** 2 * 8;
          return limb(
            `${316 + i * 11},${104 + i * 1.8},0 ${324 + i * 15},${190 - i * 2.5},2.6 ${x},${y},3.4`,
          );
        }),
        300,
      ),
      both(limb('306,84,0 320,180,4 340,288,4.6'), 300),
      limb('22,130,0 180,116,2.8 300,96,3 420,116,2.8 578,130,0'),
      limb('270,210,0 300,202,2.4 330,210,0'),
    ),
  ],
  coenothyris: () => [
    ink(
      outline(`300,20 324,24 344,44 390,84 432,140 450,204 440,268 402,316 350,340 300,346 250,340
        198,316 160,268 150,204 168,140 210,84 256,44 276,24`),
    ),
    light(
      disc(300, 44, 8, 6),
      limb('248,66,0 300,88,4 352,66,0'),
      growth(
        [0.42, 0.62, 0.79, 0.92],
        [300, 48],
        '170,170 160,236 206,312 300,338 394,312 440,236 430,170',
        3,
      ),
    ),
  ],
  // The outline doubles back at 262,100, the tip of the coiled beak. The points after it trace the
  // inside of the coil, which stays empty without a cut.
  gryphaea: () => [
    ink(
      outline(`194,110 178,78 190,42 226,20 268,22 296,46 300,78 284,100 262,100! 270,84 262,70
        246,70 236,84 240,108! 262,118! 330,100 410,104 476,134 520,186 532,244 508,300 456,338
        386,352 312,340 248,300 206,240 188,172`),
    ),
    light(
      limb('238,112,0 300,142,4.6 390,148,4.6 470,176,4 520,226,0'),
      limb('210,60,0 204,120,3 240,210,3.4 312,290,3.4 420,330,0'),
      limb('222,130,0 262,206,3.4 340,272,3.4 470,300,0'),
      limb('246,138,0 296,204,3 380,244,3 506,260,0'),
      limb('204,44,0 230,34,3 262,40,0'),
    ),
  ],
  inoceramus: () => [
    ink(
      outline(`176,26! 214,18 262,28 330,30! 360,34! 404,76 448,138 476,210 478,276 448,324 394,346
        330,338 268,306 216,250 180,182 164,108 166,56`),
    ),
    light(
      growth(
        [0.3, 0.44, 0.57, 0.69, 0.8, 0.9],
        [186, 36],
        '360,46 428,118 472,216 470,296 400,342 320,330 236,270 184,180 168,90',
        5,
      ),
      limb('206,30,0 280,40,2.8 348,42,0'),
    ),
  ],
  chesapecten: () => [
    ink(
      outline(`214,84! 206,34! 260,38 300,28 340,38 394,34! 386,84! 440,120 486,172 512,232! 506,250
        504,274! 488,286 480,308! 460,314 446,334! 424,334 406,350! 384,346 364,360! 342,352
        322,364! 300,356 278,364! 258,352 236,360! 216,346 194,350! 176,334 154,334! 140,314
        120,308! 112,286 96,274! 94,250 88,232! 114,172 160,120`),
    ),
    light(
      both(
        pointsOf('508,250 484,296 450,326 410,344 368,354 325,360')
          .map(([x, y]) =>
            limb(`${300 + (x - 300) * 0.14},${62 + (y - 62) * 0.12},0
              ${300 + (x - 300) * 0.56},${62 + (y - 62) * 0.56},5 ${x},${y},7.5`),
          )
          .join(''),
        300,
      ),
      both(limb('392,48,1 386,72,3 376,88,0') + limb('330,44,0 352,64,3.2 384,90,3.2'), 300),
      growth(
        [0.66, 0.86],
        [300, 62],
        '100,210 140,300 220,342 300,354 380,342 460,300 500,210',
        2.2,
      ),
    ),
  ],
  turritella: () => tower({ whorls: 13, length: 470, base: 58, bands: 3 }),
  campanile: () => tower({ whorls: 9, length: 440, base: 88, bands: 0 }),
  // Its keels stand out like the rims of a wheel
  ecphora: () => [
    ink(
      outline('300,6 318,24 330,46 322,70 278,70 270,46 282,24'),
      outline('300,44 350,54 380,82 372,126 228,126 220,82 250,54'),
      outline(`300,92 380,106 432,150 448,206 430,262 384,308 340,342 322,384 312,424! 288,430!
        284,384 270,342 222,308 176,262 156,206 170,150 222,106`),
      ...keels.map(({ y, reach }) =>
        limb(`${302 - reach},-8,7 302,16,10 ${302 + reach},-2,7`, [0, y]),
      ),
    ),
    light(
      ...keels.map(
        ({ y, reach }) =>
          limb(`${318 - reach},8,0 302,30,3.4 ${286 + reach},13,0`, [0, y]) +
          limb(`${318 - reach},-20,0 302,3,2.6 ${286 + reach},-14,0`, [0, y]),
      ),
      outline(
        '396,204 414,232 402,268 366,302 334,332 316,372 306,404! 302,352 310,304 328,256 358,220',
      ),
    ),
  ],
  // Two coins: one from outside, one broken open so that its chambers show
  nummulites: () => {
    // Moves 25 towards the centre with every turn. `inside` goes further in, and `ahead` further
    // round, in radians.
    const spiral = (turn: number, inside = 0, ahead = 0) =>
      around([180, 180], turn * 2 * Math.PI + ahead, 160 - turn * 25 - inside);
    return [
      ink(disc(180, 180, 172), disc(470, 236, 116)),
      light(
        limb(each(120, (i) => `${spiral(i / 20)},2.8 `)),
        each(5, (ring) => {
          // Inner turns are shorter and get fewer walls: 36, 30, 25, 19 and 14.
          const count = Math.round(36 - ring * 5.6);
          return each(count, (i) => {
            // Each wall reaches 24 inwards, just short of the 25 to the next turn, where the width
            // of the spiral line closes the gap. The growing angle makes it lean.
            const turn = ring + i / count;
            return limb(
              `${spiral(turn)},1.8 ${spiral(turn, 12, 0.07)},1.8 ${spiral(turn, 24, 0.2)},1.8`,
            );
          });
        }),
        each(16, (i) => {
          // Sixteen rays, an eighth of a half turn apart. They run from radius 18 to 106 on a disc
          // of 116, which leaves the middle and the rim solid.
          const at = (r: number, turn: number) => around([470, 236], (i * Math.PI) / 8 + turn, r);
          return limb(`${at(18, 0)},0 ${at(60, 0.2)},2.6 ${at(106, 0.1)},0`);
        }),
      ),
    ];
  },
};
