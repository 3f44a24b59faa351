import { ink, light, type Paint } from '../paint.ts';
import {
  around,
  disc,
  each,
  limb,
  limbs,
  outline,
  type Point,
  pointsOf,
  turned,
  twice,
} from '../shapes.ts';

/** A crown of arms over a cup, on its stem. */
function seaLily(
  arms: { count: number; spread: number; reach: number; curl: number; feathers: number },
  cup: string,
  stem: string,
  discs: number,
): Paint[] {
  const { count, spread, reach, curl, feathers } = arms;
  const arm = (i: number) => {
    const lean = (i / (count - 1)) * 2 - 1;
    const at = (k: number): Point => {
      const angle = lean * spread * (0.55 + 0.6 * k) + lean * curl * k ** 3;
      return [lean * 26 + Math.sin(angle) * reach * k, -20 - Math.cos(angle) * reach * k];
    };
    const pinnules = each(feathers * 2, (n) => {
      const side = n % 2 ? 1 : -1;
      const k = 0.28 + (Math.floor(n / 2) / feathers) * 0.66;
      const [x, y] = at(k);
      const [ahead, up] = at(Math.min(1, k + 0.05));
      const angle = Math.atan2(up - y, ahead - x) + side * 0.7;
      const length = 26 * (1.1 - k * 0.6);
      return limb(`${x},${y},2.6 ${around([x, y], angle, length)},0.9`);
    });
    return limb(`${at(0)},8 ${at(0.35)},6.4 ${at(0.7)},4.6 ${at(1)},1.4`) + pinnules;
  };
  const joints = pointsOf(stem);
  const [from, to] = [joints[0]!, joints.at(-1)!];
  return [
    ink(each(count, arm), cup, limb(stem)),
    light(
      each(discs, (i) => {
        const k = (i + 1) / (discs + 1);
        // Exact enough for a stem that is almost straight
        const joint = joints[Math.round(k * (joints.length - 1))]!;
        const y = from[1] + (to[1] - from[1]) * k;
        return limb('-16,0,1.5 16,0,1.5', [joint[0], y]);
      }),
    ),
  ];
}

/** A chain of round tubes. */
function links(chain: string): string {
  const joints = pointsOf(chain);
  return each(joints.length - 1, (i) => {
    const [[x1, y1], [x2, y2]] = [joints[i]!, joints[i + 1]!];
    const count = Math.max(2, Math.round(Math.hypot(x2 - x1, y2 - y1) / 21));
    const angle = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
    return each(count, (k) => {
      const share = (k + 0.5) / count;
      const [x, y] = [x1 + (x2 - x1) * share, y1 + (y2 - y1) * share];
      return turned(disc(x, y, 12.4, 9.4), angle, [x, y]);
    });
  });
}

const hexagon = (x: number, y: number, r: number) =>
  outline(
    each(6, (i) => {
      const [cornerX, cornerY] = around([x, y], ((1.5 - i) * Math.PI) / 3, r, r * 0.92);
      return `${cornerX.toFixed(1)},${cornerY.toFixed(1)}! `;
    }),
  );

/** One polyp of a star coral, with thin walls towards its centre. */
const star = (centre: Point, r: number) =>
  each(20, (i) => {
    const at = (k: number) => around(centre, (i * Math.PI) / 10, r * k);
    return limb(`${at(i % 2 ? 0.34 : 0.22)},0 ${at(0.66)},2.5 ${at(1)},0`);
  });

/** The petals on top of an urchin, as "degrees,length,width …": two rows of pores each. */
const petals = (list: string, [x, y]: Point) =>
  pointsOf(list).map(([degrees, length, width]) => {
    const count = Math.round(length / 9);
    const pores = each(count, (i) => {
      const k = (i + 1.6) / (count + 1);
      const half = width * Math.sin(Math.min(1, k * 0.9 + 0.06) * Math.PI) ** 0.7;
      const pore = (side: number) =>
        limb(`14,${side * half * 0.55},1.4 17,${side * half},2.6`, [x + length * k, y]);
      return pore(-1) + pore(1);
    });
    return turned(pores, degrees, [x, y]);
  });

export const corals = {
  grewingkia: () => [
    ink(
      outline(`60,330! 66,270 96,204 146,146 212,102 286,74! 320,38 380,14 446,14 496,44 520,94
        514,150 480,196 426,226 372,232! 318,252 250,284 182,312 116,330`),
    ),
    light(
      outline(`322,78 352,46 398,32 446,36 482,62 496,102 486,146 454,182 408,200 362,196 328,168
        312,126`),
      each(9, (i) => {
        const k = 0.14 + i * 0.088;
        const [x, y] = [70 + 290 * k, 322 - 200 * k ** 0.8];
        return limb(
          `${-30 * k - 8},${-60 * k - 6},0 ${22 * k},${6 * k},2.8 ${60 * k + 8},${74 * k + 6},0`,
          [x, y],
        );
      }),
    ),
    ink(
      each(26, (i) => {
        const angle = (i * Math.PI) / 13;
        const at = (k: number): Point => [
          404 + Math.cos(angle - 0.5) * 96 * k * (1 - 0.04 * Math.cos(angle)),
          116 + Math.sin(angle - 0.5) * 88 * k,
        ];
        return limb(`${at(1.02)},5 ${at(0.5)},2.2 ${at(i % 2 ? 0.3 : 0.14)},0.8`);
      }),
    ),
  ],
  // Chains of tubes, looked at from above
  halysites: () => [
    ink(
      ...[
        '20,150 70,84 140,60 210,90 236,150 196,214 120,236 52,212 20,150',
        '210,90 270,40 344,30 402,72 398,140 330,176 236,150',
        '402,72 468,40 536,62 572,124 546,186 474,204 398,140',
        '196,214 226,284 296,322 366,300 384,234 330,176',
        '384,234 440,290 510,300 556,252 546,186',
        '120,236 110,300 160,346 226,284',
        '296,322 330,366 410,368 440,290',
      ].map(links),
    ),
  ],
  favosites: () => [
    ink(
      outline(`20,300! 30,210 76,128 150,66 244,30 346,28 440,62 516,124 564,206 580,300! 480,330
        300,342 120,330`),
    ),
    light(
      each(15 * 13, (n) => {
        const [column, row] = [n % 15, Math.floor(n / 15)];
        const x = 28 + column * 39 + (row % 2) * 19.5;
        const y = 38 + row * 27;
        const inside =
          ((x - 300) / 268) ** 2 + ((y - 310) / 268) ** 2 < 0.98 &&
          y < 322 - Math.abs(x - 300) * 0.06;
        return inside ? hexagon(x, y, 15.5) : '';
      }),
    ),
  ],
  phillipsastrea: () => [
    ink(
      outline(`40,190 52,116 110,60 196,34 300,26 404,34 492,64 552,120 564,196 530,270 456,318
        360,338 250,340 146,316 74,262`),
    ),
    light(
      ...pointsOf(
        '126,132,52 252,96,56 386,104,54 492,168,48 176,240,56 312,214,58 432,262,48 288,312,22',
      ).map(([x, y, r]) => star([x, y], r)),
    ),
  ],
  vauxia: () => [
    ink(
      limb('300,392,26 296,330,22 290,268,24 276,206,24 270,140,26 262,74,28'),
      limb('292,290,20 236,246,20 190,196,22 160,134,26'),
      limb('286,260,18 336,212,20 362,150,22 370,84,26'),
      limb('300,330,18 372,300,18 430,252,20 462,190,25'),
      limb('294,346,18 222,326,18 156,300,20 104,256,24'),
      outline('230,392! 268,376 332,376 372,392! 372,400! 230,400!'),
    ),
    light(
      ...pointsOf('262,50,0 160,112,-18 370,62,8 464,168,16 96,238,-44').map(([x, y, lean]) =>
        turned(disc(x, y, 19, 8), lean, [x, y]),
      ),
      ...pointsOf(`270,140 278,206 292,280 364,140 336,212 186,186 236,244 432,244 374,298 156,296
        224,326 300,348`).flatMap(([x, y]) => [
        disc(x - 9, y - 10, 4.4),
        disc(x + 8, y - 2, 4.4),
        disc(x - 5, y + 12, 4.4),
      ]),
    ),
  ],
  glyptocrinus: () =>
    seaLily(
      { count: 9, spread: 0.5, reach: 210, curl: 0.25, feathers: 12 },
      outline('-40,-36! 0,-26 40,-36! 34,4 14,32 0,38 -14,32 -34,4'),
      '0,34,11 4,80,9 10,130,9 4,180,8 -10,226,7',
      16,
    ),
  crotalocrinites: () =>
    seaLily(
      { count: 17, spread: 0.95, reach: 176, curl: 0.5, feathers: 0 },
      outline('-52,-32! 0,-20 52,-32! 48,10 24,44 0,50 -24,44 -48,10'),
      '0,46,15 0,90,13 0,134,13 0,176,12',
      11,
    ),
  // Its crown closed like a lily's bud
  encrinus: () => [
    ink(
      outline(`232,150! 226,110 236,62 258,24 280,6 300,0 320,6 342,24 364,62 374,110 368,150!
        344,176 300,186 256,176`),
      limb('300,176,13 302,240,11 304,272,11 303,300,12'),
      each(3, (i) => disc(301 + i, 208 + i * 38, 20, 7)),
    ),
    light(
      limbs(7, '249,140,3.2 243,84,3.2 267,26,0', '17,0 19,0 11,0'),
      limb('228,144,3 300,158,3.6 372,144,3'),
      ...[-3.5, -2.5, -1.5, -0.5, 0.5, 1.5, 2.5, 3.5].flatMap((i) =>
        [0, 1, 2, 3, 4, 5, 6].map((k) =>
          limb('-5,126,1 5,123,1', [300 + i * (18 - Math.abs(k - 2) * 0.8), -k * 13]),
        ),
      ),
      limbs(6, '284,196,1.4 324,196,1.4', '0,19'),
    ),
  ],
  pentacrinites: () =>
    seaLily(
      { count: 11, spread: 0.82, reach: 200, curl: 0.7, feathers: 16 },
      outline('-28,-32! 0,-22 28,-32! 24,2 8,18 0,20 -8,18 -24,2'),
      '0,14,9 -8,60,8 -6,106,8 8,152,8 6,196,8',
      16,
    ),
  saccocoma: () => [
    ink(
      disc(300, 176, 34),
      each(10, (i) => {
        const base = -90 + Math.floor(i / 2) * 72;
        const side = i % 2 ? 1 : -1;
        const at = (r: number, turn: number) =>
          around([300, 176], ((base + side * turn) * Math.PI) / 180, r);
        const path = limb(
          `${at(24, 3)},8 ${at(78, 8)},5.4 ${at(130, 20)},4 ${at(168, 36)},2.8 ${at(176, 52)},1`,
        );
        const wings = [54, 74, 94, 114, 134, 152].map((r, k) => {
          const turn = 5 + (k / 5) * 20;
          return (
            limb(`${at(r, turn)},2.2 ${at(r + 9, turn + 9)},1.6 ${at(r + 10, turn + 17)},0.6`) +
            limb(`${at(r, turn)},2.2 ${at(r + 10, turn - 6)},1.6 ${at(r + 16, turn - 9)},0.6`)
          );
        });
        return path + wings.join('');
      }),
    ),
    light(
      disc(300, 176, 9),
      each(5, (i) => turned(limb('300,162,0 300,152,2.6 300,144,0'), i * 72 + 36, [300, 176])),
    ),
  ],
  micraster: () => [
    ink(
      outline(`300,40! 342,20 400,22 452,56 484,114 488,184 464,252 414,306 352,340 300,352 248,340
        186,306 136,252 112,184 116,114 148,56 200,22 258,20`),
    ),
    light(
      ...petals('-90,74,15 -30,120,24 -150,120,24 46,96,22 134,96,22', [300, 168]),
      disc(300, 168, 5),
      limb('300,44,0 300,74,4 300,92,0'),
    ),
  ],
  clypeaster: () => [
    ink(
      outline(`300,14 356,26 414,62 462,86 492,136 494,196 482,250 444,294 392,324 340,338 300,332
        260,338 208,324 156,294 118,250 106,196 108,136 138,86 186,62 244,26`),
    ),
    light(
      ...petals('-90,128,32 -18,138,32 -162,138,32 54,128,32 126,128,32', [300, 180]),
      each(5, (i) => turned(disc(300, 166, 3), i * 72, [300, 180])),
    ),
  ],
  orthograptus: () => [
    ink(
      turned(
        limb('60,200,2 90,200,6 160,200,13 440,200,15 520,200,9 594,200,1.4') +
          each(20, (i) =>
            twice(
              outline(`${96 + i * 21},204! ${118 + i * 21},${166 - Math.min(i, 6) * 1.4}!
                ${128 + i * 21},${172 - Math.min(i, 6) * 1.4}! ${122 + i * 21},204!`),
              200,
            ),
          ) +
          limb('66,200,3 34,180,1') +
          limb('66,200,3 34,220,1'),
        -16,
        [320, 200],
      ),
    ),
  ],
  monograptus: () => [
    ink(
      each(3, (n) => {
        const place = (path: string) => turned(path, [-24, 4, 26][n]!, [300, 190]);
        const shift = (n - 1) * 66;
        return place(
          limb('30,200,1.4 120,204,5 300,208,6.4 480,204,6 576,194,2', [0, shift]) +
            each(23, (i) => {
              const x = 82 + i * 20;
              const y = 204 + shift + Math.sin((i / 22) * Math.PI) * 4;
              const tall = 13 + Math.min(i, 8) * 1.1;
              return outline(`-4,0! 12,${-tall}! 20,${-tall + 5}! 15,0!`, [x, y]);
            }),
        );
      }),
    ),
  ],
};
