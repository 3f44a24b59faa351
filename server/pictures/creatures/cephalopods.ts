import { type Drawing, front, ink, light, tilted } from '../paint.ts';
import { around, disc, each, limb, outline, type Point, pointsOf } from '../shapes.ts';

type Coil = {
  /** Factor by which the shell widens with each turn. */
  growth: number;
  turns: number;
  ribs: number;
  /**
   * The lines of one rib, as "turn,share,halfWidth …". The turn is counted in ribs, and the share
   * goes from the inner to the outer edge.
   */
  rib: string[];
};

const outer = 150;
const mouthAngle = -0.62;

/** A coiled shell with its animal, and the opening at the upper right. */
function coiled({ growth, turns, ribs, rib }: Coil): Drawing {
  const radius = (turn: number) => outer * growth ** -turn;
  const at = (turn: number, share = 1) => {
    const r = radius(turn + 1) + (radius(turn) - radius(turn + 1)) * share;
    return around([0, 0], mouthAngle - turn * 2 * Math.PI, r);
  };
  const edge = each(49, (i) => {
    const [x, y] = at(i / 48);
    return `${x.toFixed(1)},${y.toFixed(1)}${i % 48 === 0 ? '!' : ''} `;
  });
  const seam = each(Math.round(turns * 24), (i) => {
    const turn = 1 + i / 24;
    return `${at(turn)},${Math.max(1.2, 4.4 * growth ** (1 - turn))} `;
  });
  const drawRib = (i: number) => {
    const turn = 0.03 + i / ribs;
    if (turn > turns) return '';
    const size = Math.max(0.42, radius(turn) / outer);
    const lines = rib.map((line) =>
      pointsOf(line).map(([ahead, share, w]) => `${at(turn + ahead / ribs, share)},${w * size}`),
    );
    return lines.map((line) => limb(line.join(' '))).join('');
  };
  const [inX, inY] = at(0, 0);
  const [outX, outY] = at(0, 1);
  const [headX, headY] = [(inX + outX) / 2, (inY + outY) / 2];
  const size = Math.hypot(outX - inX, outY - inY) / 2;
  return [
    ink(arms([headX + 8, headY + 12], size, 7, 52)),
    ink(limb(`-6,-8,${size * 0.92} 22,26,${size * 0.82} 40,48,${size * 0.6}`, [headX, headY])),
    light(disc(headX + 26, headY + 20, size * 0.22)),
    ink(disc(headX + 26, headY + 20, size * 0.1)),
    ...front(outline(edge)),
    light(limb(seam), each(Math.ceil(ribs * turns), drawRib)),
  ];
}

/** Arms that spread from a head, in a fan around the given angle. */
const arms = (head: Point, size: number, count: number, degrees: number) =>
  each(count, (i) => {
    const place = i - (count - 1) / 2;
    const angle = ((degrees + place * (74 / count) * 1.6) * Math.PI) / 180;
    const reach = size * (2.9 + (i % 2) * 0.5);
    const at = (share: number, bend: number) =>
      around(head, angle + place * 0.13 * bend, reach * share);
    return limb(`${at(0.1, 0)},${0.24 * size} ${at(0.5, 0.4)},${0.17 * size}
      ${at(0.8, 1.5)},${0.11 * size} ${at(1, 2.8)},${0.03 * size}`);
  });

type Cone = {
  length: number;
  mouth: number;
  rings: (x: number, half: number) => string;
  tilt: number;
  edge?: number;
};

/** A straight shell with its animal, pointing to the left. */
function straight({ length, mouth, rings, tilt, edge = 0 }: Cone): Drawing {
  const half = (x: number) => 3 + (mouth - 3) * (x / length);
  const count = 44;
  const side = (sign: 1 | -1) =>
    Array.from({ length: count }, (_, i) => {
      const share = (i + 1) / count;
      const x = length * share;
      const wave = edge * Math.sin(share * Math.PI * 2 * 11) * share;
      return `${x.toFixed(1)},${(sign * (half(x) + wave)).toFixed(1)}${i === count - 1 ? '!' : ''}`;
    });
  const shell = outline(`-4,0! ${side(-1).join(' ')} ${side(1).reverse().join(' ')}`);
  const drawing = [
    ink(arms([length + mouth * 0.9, 0], mouth, 8, 0)),
    ink(
      limb(
        `-10,0,${mouth * 0.9} ${mouth * 0.6},0,${mouth * 0.92} ${mouth * 1.2},0,${mouth * 0.62}`,
        [length, 0],
      ),
    ),
    light(disc(length + mouth * 0.5, -mouth * 0.2, mouth * 0.24)),
    ink(disc(length + mouth * 0.5, -mouth * 0.2, mouth * 0.11)),
    ...front(shell),
    light(rings(length, mouth)),
  ];
  return tilted(drawing, tilt, [length / 2, 0]);
}

/** The bullet-shaped fossil of a belemnite. */
function guard(degrees: number, down: number): Drawing {
  const at: Point = [0, down];
  const drawing = [
    ...front(
      outline(
        `8,100! 26,92 74,72 150,58 250,56 360,60 440,64! 450,82 452,100 450,118 440,136! 360,140
          250,144 150,142 74,128 26,108`,
        at,
      ),
    ),
    light(
      limb('60,92,0 180,80,2.8 320,84,0', at),
      limb('96,118,0 190,124,2.4 280,122,0', at),
      limb('360,98,0 410,98,3.4 456,98,6', at),
      limb('420,66,1 430,100,3 420,134,1', at),
    ),
  ];
  return tilted(drawing, degrees, [240, 100 + down]);
}

export const cephalopods = {
  manticoceras: () =>
    coiled({
      growth: 2.7,
      turns: 1.9,
      ribs: 11,
      rib: ['0,0.04,1.6 0.34,0.22,2.4 -0.3,0.42,2.4 0.42,0.62,2.4 -0.2,0.82,2.4 0,1,2'],
    }),
  clymenia: () =>
    coiled({ growth: 1.62, turns: 4, ribs: 16, rib: ['0,0.16,0 0.2,0.6,2 -0.1,1,0'] }),
  ceratites: () =>
    coiled({ growth: 2.05, turns: 2.6, ribs: 13, rib: ['0,0.12,0 -0.2,0.5,4.6 0,0.94,2'] }),
  dactylioceras: () =>
    coiled({ growth: 1.55, turns: 4.2, ribs: 40, rib: ['0,0.1,0 -0.1,0.5,2.6 0,0.98,3.2'] }),
  perisphinctes: () =>
    coiled({
      growth: 1.82,
      turns: 3.2,
      ribs: 26,
      rib: ['0,0.1,0 0,0.5,3 -0.2,1,2.6', '0,0.52,2.4 0.3,1,2.6'],
    }),
  cameroceras: () =>
    straight({
      length: 430,
      mouth: 44,
      tilt: -12,
      rings: (length, mouth) =>
        each(9, (i) => {
          const x = 60 + i * 26;
          const half = (mouth * x) / length;
          return limb(`${x},${-half},2.2 ${x + half * 0.45},0,2.2 ${x},${half},2.2`);
        }) + limb('330,-24,0 380,-28,2.8 424,-28,0'),
    }),
  dawsonoceras: () =>
    straight({
      length: 400,
      mouth: 50,
      tilt: -14,
      edge: 5,
      rings: (length, mouth) =>
        each(10, (i) => {
          const x = 28 + ((i + 0.22) * length) / 11;
          const half = (mouth * x) / length;
          return limb(`${x},${-half * 0.98},1 ${x + half * 0.12},0,3.4 ${x},${half * 0.98},1`);
        }),
    }),
  baculites: () =>
    straight({
      length: 410,
      mouth: 38,
      tilt: -20,
      rings: (length, mouth) =>
        each(9, (i) => {
          const x = 56 + i * 27;
          const half = (mouth * x) / length;
          return limb(
            `0,${-half},1.6 9,${-half * 0.72},1.9 -3,${-half * 0.46},1.9 9,${-half * 0.2},1.9
              -3,${half * 0.06},1.9 9,${half * 0.34},1.9 -3,${half * 0.62},1.9 4,${half},1.6`,
            [x, 0],
          );
        }) + limb('336,14,0 372,18,2.4 404,18,0'),
    }),
  passaloteuthis: () => [
    ink(
      outline('40,172! 54,132 96,104 142,104 176,124! 150,146'),
      outline('40,188! 54,228 96,256 142,256 176,236! 150,214'),
      outline(`4,180! 60,160 130,148 210,140 290,138 352,144 380,158 388,180 380,202 352,216 290,222
        210,220 130,212 60,200`),
      limb('376,180,30 416,180,34 440,180,24'),
      each(10, (i) => {
        const spread = i - 4.5;
        const reach = 150 + (i % 2) * 16 - Math.abs(spread) * 8;
        return limb(`438,${180 + spread * 4.6},6
          ${438 + reach * 0.5},${180 + spread * 11 + Math.sin(i) * 3},4.6
          ${438 + reach},${180 + spread * 19 + Math.cos(i * 2) * 8},1.4`);
      }),
    ),
    light(
      disc(416, 170, 8.5),
      limb('388,146,0 376,180,3.6 388,214,0'),
      limb('20,180,0 120,180,3 236,180,0'),
      limb('214,156,0 262,180,2.8 214,204,0'),
    ),
    ink(disc(416, 170, 3.4)),
  ],
  // Two guards, as found in chalk
  belemnitella: () => [...guard(-16, 0), ...guard(10, 150)],
};
