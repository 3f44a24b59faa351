import { type Drawing, front, ink, light, type Paint } from '../paint.ts';
import { disc, each, limb, moved, outline, type Point, turned } from '../shapes.ts';

type Coil = {
  /** Factor by which the shell widens with each turn. */
  growth: number;
  turns: number;
  ribs: number;
  rib: 'straight' | 'forked' | 'bold' | 'zigzag' | 'scalloped' | 'faint';
};

const outer = 150;
const mouthAngle = -0.62;

/** A coiled shell with its animal, and the opening at the upper right. */
function coiled({ growth, turns, ribs, rib }: Coil): Drawing {
  const radius = (turn: number) => outer * growth ** -turn;
  const at = (turn: number, share = 1): [number, number] => {
    const angle = mouthAngle - turn * 2 * Math.PI;
    // `share` is 0 at the inner edge of the turn, and 1 at the outer edge.
    const r = radius(turn + 1) + (radius(turn) - radius(turn + 1)) * share;
    return [Math.cos(angle) * r, Math.sin(angle) * r];
  };
  const edge = Array.from({ length: 49 }, (_, i) =>
    at(i / 48)
      .map((v) => v.toFixed(1))
      .join(','),
  );
  const seam = each(Math.round(turns * 24), (i) => {
    const turn = 1 + i / 24;
    return `${at(turn)},${Math.max(1.2, 4.4 * growth ** (1 - turn))} `;
  });
  const drawRib = (i: number) => {
    const turn = 0.03 + (i / ribs) ** 1;
    const size = radius(turn) / outer;
    if (turn > turns) return '';
    const step = 1 / ribs;
    const bar = (points: [turn: number, share: number, width: number][]) =>
      limb(
        points
          .map(([t, share, width]) => `${at(t, share)},${width * Math.max(0.42, size)}`)
          .join(' '),
      );
    switch (rib) {
      case 'straight':
        return bar([
          [turn, 0.1, 0],
          [turn - step * 0.1, 0.5, 2.6],
          [turn, 0.98, 3.2],
        ]);
      case 'bold':
        return bar([
          [turn, 0.12, 0],
          [turn - step * 0.2, 0.5, 4.6],
          [turn, 0.94, 2],
        ]);
      case 'forked':
        return (
          bar([
            [turn, 0.1, 0],
            [turn, 0.5, 3],
            [turn - step * 0.2, 1, 2.6],
          ]) +
          bar([
            [turn, 0.52, 2.4],
            [turn + step * 0.3, 1, 2.6],
          ])
        );
      case 'zigzag':
        return bar([
          [turn, 0.04, 1.6],
          [turn + step * 0.34, 0.22, 2.4],
          [turn - step * 0.3, 0.42, 2.4],
          [turn + step * 0.42, 0.62, 2.4],
          [turn - step * 0.2, 0.82, 2.4],
          [turn, 1, 2],
        ]);
      case 'scalloped':
        return bar([
          [turn, 0.04, 1.6],
          [turn + step * 0.3, 0.14, 2.2],
          [turn, 0.26, 2.2],
          [turn + step * 0.34, 0.4, 2.2],
          [turn, 0.54, 2.2],
          [turn + step * 0.36, 0.7, 2.2],
          [turn, 0.86, 2.2],
          [turn + step * 0.1, 1, 1.6],
        ]);
      case 'faint':
        return bar([
          [turn, 0.16, 0],
          [turn + step * 0.2, 0.6, 2],
          [turn - step * 0.1, 1, 0],
        ]);
    }
  };
  const [inX, inY] = at(0, 0);
  const [outX, outY] = at(0, 1);
  const [headX, headY] = [(inX + outX) / 2, (inY + outY) / 2];
  const size = Math.hypot(outX - inX, outY - inY) / 2;
  return [
    ink(...arms(headX + 8, headY + 12, size, 7, 52)),
    ink(
      limb(`${headX - 6},${headY - 8},${size * 0.92} ${headX + 22},${headY + 26},${size * 0.82}
        ${headX + 40},${headY + 48},${size * 0.6}`),
    ),
    light(disc(headX + 26, headY + 20, size * 0.22)),
    ink(disc(headX + 26, headY + 20, size * 0.1)),
    ...front(outline(`${edge.join(' ')}!`.replace(' ', '! '))),
    light(limb(seam), each(Math.ceil(ribs * turns), drawRib)),
  ];
}

/** Arms that spread from a head, in a fan around the given angle. */
function arms(x: number, y: number, size: number, count: number, degrees: number): string[] {
  return Array.from({ length: count }, (_, i) => {
    const angle = ((degrees + (i - (count - 1) / 2) * (74 / count) * 1.6) * Math.PI) / 180;
    const bend = (i - (count - 1) / 2) * 0.13;
    const reach = size * (2.9 + (i % 2) * 0.5);
    const at = (share: number, turn: number): Point => [
      x + Math.cos(angle + turn) * reach * share,
      y + Math.sin(angle + turn) * reach * share,
    ];
    return limb(`${at(0.1, 0)},${0.24 * size} ${at(0.5, bend * 0.4)},${0.17 * size}
      ${at(0.8, bend * 1.5)},${0.11 * size} ${at(1, bend * 2.8)},${0.03 * size}`);
  });
}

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
    Array.from({ length: count + 1 }, (_, i) => {
      const x = (length * i) / count;
      const wave = edge * Math.sin((i / count) * Math.PI * 2 * 11) * (x / length);
      return `${x.toFixed(1)},${(sign * (half(x) + wave)).toFixed(1)}`;
    });
  const swing = (path: string) => turned(path, tilt, [length / 2, 0]);
  const swung = (paint: Paint): Paint => ({ ...paint, path: swing(paint.path) });
  const shell = outline(`-4,0! ${side(-1).slice(1).join(' ')}!
    ${side(1).slice(1).reverse().join(' ').replace(' ', '! ')}`);
  return [
    ink(...arms(length + mouth * 0.9, 0, mouth, 8, 0)),
    ink(
      limb(`${length - 10},0,${mouth * 0.9} ${length + mouth * 0.6},0,${mouth * 0.92}
        ${length + mouth * 1.2},0,${mouth * 0.62}`),
    ),
    light(disc(length + mouth * 0.5, -mouth * 0.2, mouth * 0.24)),
    ink(disc(length + mouth * 0.5, -mouth * 0.2, mouth * 0.11)),
    ...front(shell),
    light(rings(length, mouth)),
  ].map(swung);
}

const placed = (path: string, degrees: number, dy: number) =>
  turned(moved(path, [0, dy]), degrees, [240, 100 + dy]);

/** The bullet-shaped fossil of a belemnite. */
const guard = (degrees: number, dy: number) =>
  placed(
    outline(`8,100! 26,92 74,72 150,58 250,56 360,60 440,64! 450,82 452,100 450,118 440,136! 360,140
      250,144 150,142 74,128 26,108`),
    degrees,
    dy,
  );
const guardMarks = (degrees: number, dy: number) =>
  placed(
    limb('60,92,0 180,80,2.8 320,84,0') +
      limb('96,118,0 190,124,2.4 280,122,0') +
      limb('360,98,0 410,98,3.4 456,98,6') +
      limb('420,66,1 430,100,3 420,134,1'),
    degrees,
    dy,
  );

export const cephalopods = {
  manticoceras: () => coiled({ growth: 2.7, turns: 1.9, ribs: 11, rib: 'zigzag' }),
  clymenia: () => coiled({ growth: 1.62, turns: 4, ribs: 16, rib: 'faint' }),
  ceratites: () => coiled({ growth: 2.05, turns: 2.6, ribs: 13, rib: 'bold' }),
  dactylioceras: () => coiled({ growth: 1.55, turns: 4.2, ribs: 40, rib: 'straight' }),
  perisphinctes: () => coiled({ growth: 1.82, turns: 3.2, ribs: 26, rib: 'forked' }),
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
          return limb(`${x},${-half},1.6 ${x + 9},${-half * 0.72},1.9 ${x - 3},${-half * 0.46},1.9
            ${x + 9},${-half * 0.2},1.9 ${x - 3},${half * 0.06},1.9 ${x + 9},${half * 0.34},1.9
            ${x - 3},${half * 0.62},1.9 ${x + 4},${half},1.6`);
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
  belemnitella: () => [
    // Two guards, as found in chalk
    ...front(guard(-16, 0)),
    light(guardMarks(-16, 0)),
    ...front(guard(10, 150)),
    light(guardMarks(10, 150)),
  ],
};
