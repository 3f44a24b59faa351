/**
 * One mark of a rock's grain in a unit square. Horizontal values, lengths, diameters and radii are
 * fractions of the slab's width; y positions and the heights of ovals and tiles are fractions of
 * its height. A line's `w` and a bar's `h` are pixels. Angles turn clockwise around the mark's
 * centre.
 */
export type GrainPrimitive =
  | { kind: 'line'; cx: number; cy: number; len: number; angle: number; w?: number }
  | { kind: 'bar'; x0: number; x1: number; cy: number; h: number }
  | { kind: 'dot'; cx: number; cy: number; d: number }
  | { kind: 'oval'; cx: number; cy: number; w: number; h: number; ring?: boolean }
  | {
      kind: 'tile';
      cx: number;
      cy: number;
      w: number;
      h: number;
      angle: number;
      tone: 1 | 2;
    }
  | { kind: 'arc'; cx: number; cy: number; r: number };

const line = (cx: number, cy: number, len: number, angle: number, w?: number): GrainPrimitive =>
  w === undefined ? { kind: 'line', cx, cy, len, angle } : { kind: 'line', cx, cy, len, angle, w };
const bar = (x0: number, x1: number, cy: number, h: number): GrainPrimitive => ({
  kind: 'bar',
  x0,
  x1,
  cy,
  h,
});
const dot = (cx: number, cy: number, d: number): GrainPrimitive => ({ kind: 'dot', cx, cy, d });
const oval = (cx: number, cy: number, w: number, h: number): GrainPrimitive => ({
  kind: 'oval',
  cx,
  cy,
  w,
  h,
});
const ring = (cx: number, cy: number, w: number, h: number): GrainPrimitive => ({
  kind: 'oval',
  cx,
  cy,
  w,
  h,
  ring: true,
});
const tile = (
  cx: number,
  cy: number,
  w: number,
  h: number,
  angle: number,
  tone: 1 | 2 = 1,
): GrainPrimitive => ({ kind: 'tile', cx, cy, w, h, angle, tone });
const arc = (cx: number, cy: number, r: number): GrainPrimitive => ({ kind: 'arc', cx, cy, r });

/** Rows of short slanted strokes in a zigzag. Every other row starts in the opposite direction. */
function chevrons(rows: number[], columns: number[], len: number, lean: number): GrainPrimitive[] {
  return rows.flatMap((cy, row) =>
    columns.map((cx, column) => line(cx, cy, len, (row + column) % 2 === 0 ? -lean : lean)),
  );
}

const cross = (cx: number, cy: number, len: number) => [
  line(cx, cy, len, 45),
  line(cx, cy, len, -45),
];

export const grainShapes = {
  none: [],
  chevronsSparse: chevrons([0.36, 0.68], [0.14, 0.34, 0.54, 0.74], 0.2, 18),
  chevronsDense: chevrons([0.2, 0.42, 0.64, 0.86], [0.1, 0.26, 0.42, 0.58, 0.74, 0.9], 0.16, 20),
  grainsCrossBedding: [
    line(0.3, 0.3, 0.62, -9),
    line(0.62, 0.56, 0.68, -7),
    line(0.4, 0.8, 0.72, -11),
    dot(0.08, 0.16, 0.026),
    dot(0.34, 0.14, 0.022),
    dot(0.61, 0.2, 0.028),
    dot(0.88, 0.17, 0.024),
    dot(0.15, 0.4, 0.024),
    dot(0.42, 0.43, 0.028),
    dot(0.7, 0.37, 0.022),
    dot(0.93, 0.42, 0.026),
    dot(0.1, 0.62, 0.028),
    dot(0.35, 0.66, 0.022),
    dot(0.57, 0.7, 0.026),
    dot(0.84, 0.63, 0.028),
    dot(0.18, 0.9, 0.022),
    dot(0.47, 0.88, 0.026),
    dot(0.72, 0.84, 0.022),
    dot(0.94, 0.86, 0.024),
  ],
  columns: [
    ...[0.07, 0.19, 0.29, 0.42, 0.53, 0.66, 0.78, 0.91].map((cx) => line(cx, 0.5, 0.96, 90)),
    line(0.13, 0.34, 0.12, 0, 1),
    line(0.36, 0.62, 0.13, 0, 1),
    line(0.6, 0.28, 0.13, 0, 1),
    line(0.85, 0.58, 0.13, 0, 1),
  ],
  mosaicTwoTone: [
    tile(0.14, 0.22, 0.2, 0.22, 12, 1),
    tile(0.38, 0.18, 0.18, 0.24, -14, 2),
    tile(0.62, 0.22, 0.22, 0.2, 8, 1),
    tile(0.87, 0.19, 0.17, 0.24, -18, 2),
    tile(0.22, 0.54, 0.24, 0.24, -10, 2),
    tile(0.5, 0.52, 0.2, 0.26, 18, 1),
    tile(0.79, 0.55, 0.23, 0.22, -6, 2),
    tile(0.13, 0.85, 0.18, 0.2, 15, 1),
    tile(0.37, 0.83, 0.2, 0.23, -20, 2),
    tile(0.63, 0.86, 0.21, 0.2, 10, 1),
    tile(0.88, 0.83, 0.16, 0.24, -12, 2),
  ],
  mosaicOneTone: [
    tile(0.16, 0.2, 0.22, 0.24, 10),
    tile(0.49, 0.18, 0.24, 0.22, -12),
    tile(0.82, 0.22, 0.21, 0.26, 14),
    tile(0.19, 0.54, 0.23, 0.25, -16),
    tile(0.52, 0.52, 0.2, 0.26, 8),
    tile(0.83, 0.55, 0.24, 0.22, -9),
    tile(0.15, 0.86, 0.2, 0.22, 13),
    tile(0.47, 0.84, 0.24, 0.24, -7),
    tile(0.81, 0.86, 0.22, 0.22, 11),
  ],
  laminae: Array.from({ length: 14 }, (_, index) => bar(0.04, 0.96, 0.07 * (index + 1), 1)),
  beds: [
    ...[0.18, 0.42, 0.66, 0.9].map((cy) => bar(0.02, 0.98, cy, 3)),
    arc(0.3, 0.54, 0.09),
    arc(0.68, 0.78, 0.07),
  ],
  lenses: [
    oval(0.18, 0.2, 0.24, 0.1),
    oval(0.56, 0.26, 0.28, 0.09),
    oval(0.84, 0.44, 0.22, 0.08),
    oval(0.32, 0.54, 0.3, 0.07),
    oval(0.66, 0.72, 0.26, 0.055),
    oval(0.22, 0.86, 0.3, 0.045),
  ],
  pebbles: [
    ring(0.12, 0.22, 0.16, 0.2),
    ring(0.36, 0.17, 0.18, 0.22),
    ring(0.6, 0.21, 0.12, 0.15),
    ring(0.84, 0.18, 0.2, 0.23),
    ring(0.2, 0.55, 0.22, 0.24),
    ring(0.52, 0.53, 0.15, 0.18),
    ring(0.8, 0.57, 0.19, 0.22),
    ring(0.14, 0.88, 0.1, 0.12),
    ring(0.44, 0.86, 0.2, 0.2),
    ring(0.76, 0.88, 0.14, 0.17),
  ],
  veins: [line(0.32, 0.28, 0.72, 24), line(0.6, 0.58, 0.8, -21), line(0.4, 0.84, 0.66, 27)],
  hairline: [bar(0.06, 0.94, 0.34, 1)],
  arcs: [0.14, 0.24, 0.34, 0.44].map((r) => arc(0.42, 0.62, r)),
  blades: [
    ...cross(0.16, 0.26, 0.14),
    ...cross(0.46, 0.18, 0.12),
    ...cross(0.74, 0.36, 0.14),
    ...cross(0.3, 0.66, 0.13),
    ...cross(0.62, 0.78, 0.14),
    ...cross(0.88, 0.62, 0.12),
  ],
  sheen: [
    bar(0.1, 0.34, 0.24, 2),
    bar(0.52, 0.72, 0.38, 2),
    bar(0.2, 0.44, 0.56, 2),
    bar(0.62, 0.9, 0.7, 2),
    bar(0.32, 0.54, 0.86, 2),
  ],
} satisfies Record<string, readonly GrainPrimitive[]>;
export type GrainShape = keyof typeof grainShapes;
