import { disc, type Joint, limb, outline, turned } from './shapes.ts';

/** One layer of a figure: it adds ink, or takes away what lies below. */
export type Paint = {
  path: string;
  ink: boolean;
  /** Reaches so much farther than its path. */
  grown: number;
};

export type Drawing = readonly Paint[];

/** How far a limb stands off from the body behind it. */
const gap = 5;

/** The shapes as one, overlapping or not. */
export const ink = (...paths: string[]): Paint => ({ path: paths.join(''), ink: true, grown: 0 });

/** Carves the shapes out of everything drawn before. */
export const light = (...paths: string[]): Paint => ({
  path: paths.join(''),
  ink: false,
  grown: 0,
});

/** Ink in front of what was drawn before, with a light line around it. */
export const front = (...paths: string[]): Paint[] => [
  { path: paths.join(''), ink: false, grown: gap },
  ink(...paths),
];

/**
 * A limb in front of its body: it grows out of it at the first joint, and stands clear of it from
 * the second on. Its foot comes as paths.
 */
export function near(joints: Joint[], ...foot: string[]): Paint[] {
  const clear = joints.map(([x, y, width], i): Joint => [x, y, width + (i === 0 ? -6 : gap)]);
  return [
    light(limb(...clear)),
    { path: foot.join(''), ink: false, grown: gap },
    ink(limb(...joints), ...foot),
  ];
}

/**
 * A fin or flipper in front of its body, as an outline whose first two points are its root: there
 * it grows out of the body, and towards its tip it stands clear of it.
 */
export function fin(text: string): Paint[] {
  const [[x1 = 0, y1 = 0] = [], [x2 = 0, y2 = 0] = []] = text
    .trim()
    .split(/\s+/)
    .map((point) => point.replace('!', '').split(',').map(Number));
  const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2];
  const shape = outline(text);
  return [
    light(turned(shape, 0, [x, y], 1.24)),
    ink(shape, disc(x, y, Math.hypot(x2 - x1, y2 - y1) / 2 + 5)),
  ];
}
