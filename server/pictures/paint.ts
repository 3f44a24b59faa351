import { disc, type Joint, limb, outline, type Point, pointsOf, turned } from './shapes.ts';

/** One layer of a drawing. Ink adds to the silhouette, the others cut out of it. */
export type Paint = {
  path: string;
  ink: boolean;
  /** Extends the shape by this much on all sides. */
  grown: number;
};

export type Drawing = readonly Paint[];

/** Width of the gap between a limb and the body behind it. */
const gap = 5;

/** Adds all shapes as one. They may overlap. */
export const ink = (...paths: string[]): Paint => ({ path: paths.join(''), ink: true, grown: 0 });

/** Cuts the shapes out of everything drawn before. */
export const light = (...paths: string[]): Paint => ({
  path: paths.join(''),
  ink: false,
  grown: 0,
});

const gapAround = (...paths: string[]): Paint => ({ ...light(...paths), grown: gap });

/** Adds shapes with a gap around them, so that they appear in front. */
export const front = (...paths: string[]): Paint[] => [gapAround(...paths), ink(...paths)];

/**
 * A limb in front of the body. It is connected at the first joint, and has a gap around it from the
 * second on.
 */
export function near(text: string, ...foot: string[]): Paint[] {
  const clear = pointsOf(text).map(([x, y, w], i) => `${x},${y},${w + (i === 0 ? -6 : gap)}`);
  return [light(limb(clear.join(' '))), gapAround(...foot), ink(limb(text), ...foot)];
}

/**
 * A fin or flipper in front of the body. The first two points of its outline are connected to the
 * body; the rest has a gap around it.
 */
export function fin(text: string): Paint[] {
  const [[x1, y1], [x2, y2]] = pointsOf(text) as [Joint, Joint];
  const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2];
  const shape = outline(text);
  return [
    light(turned(shape, 0, [x, y], 1.24)),
    ink(shape, disc(x, y, Math.hypot(x2 - x1, y2 - y1) / 2 + 5)),
  ];
}

/** Rotates a whole drawing clockwise around a point. */
export const tilted = (drawing: Drawing, degrees: number, at: Point): Drawing =>
  drawing.map((paint) => ({ ...paint, path: turned(paint.path, degrees, at) }));
