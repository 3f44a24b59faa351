import { eras } from '@/cards/eras';
import { badgeSet, stroke } from '@/tokens/layout';

/** The places where badges are shown, each with its own size. */
export const BADGE_CONTEXTS = ['sheet', 'tile', 'event', 'mini'] as const;
export type BadgeContext = (typeof BADGE_CONTEXTS)[number];

export type LensGeometry = ReturnType<typeof lensGeometry>;

const round = (value: number) => Math.round(value * 1000) / 1000;

/** The point at an angle in degrees, clockwise from twelve o'clock. */
export function clockPoint(cx: number, cy: number, radius: number, degrees: number) {
  const angle = (degrees * Math.PI) / 180;
  return { x: round(cx + radius * Math.sin(angle)), y: round(cy - radius * Math.cos(angle)) };
}

function glossOf(cx: number, cy: number, glass: number) {
  const { dx, dy, rx, ry, rotateDeg } = badgeSet.gloss;
  const centre = { cx: round(cx + dx * glass), cy: round(cy + dy * glass) };
  return {
    ...centre,
    rx: round(rx * glass),
    ry: round(ry * glass),
    transform: `rotate(${rotateDeg} ${centre.cx} ${centre.cy})`,
  };
}

/** Every band extends to the bottom of the glass. The next band covers its lower part. */
function strataOf(cy: number, glass: number) {
  const top = cy - glass / 2;
  let y = top;
  return badgeSet.strata.map(({ era, share }) => {
    const band = { y: round(y), height: round(top + glass - y), color: eras[era].ink };
    y += share * glass;
    return band;
  });
}

/** At the bottom edge of the box, above the lens's rim. */
function tagOf(side: number, context: BadgeContext, strokeWidth: number) {
  const { w, h, bar, barH, gap } = badgeSet[context].tag;
  const barsAt = (count: number) => {
    const total = count * bar + Math.max(0, count - 1) * gap;
    return Array.from({ length: count }, (_, i) => round(w / 2 - total / 2 + i * (bar + gap)));
  };
  return {
    left: side / 2 - w / 2,
    top: side - h,
    w,
    h,
    pill: {
      x: strokeWidth / 2,
      y: strokeWidth / 2,
      width: w - strokeWidth,
      height: h - strokeWidth,
      r: (h - strokeWidth) / 2,
      strokeWidth,
    },
    bar,
    barH,
    barY: h / 2 - barH / 2,
    /** Positions of the bars, indexed by the number of bars. */
    bars: Array.from({ length: badgeSet.tagMaxBars + 1 }, (_, count) => barsAt(count)),
  };
}

/** A four-pointed star in the top right corner. */
function sparkleOf(side: number, strokeWidth: number) {
  const { at, outer, inner } = badgeSet.sparkle;
  const cx = side - at * side;
  const cy = at * side;
  const points = Array.from({ length: 8 }, (_, i) =>
    clockPoint(cx, cy, (i % 2 === 0 ? outer : inner) * side, i * 45),
  );
  const path = `M ${points.map(({ x, y }) => `${x} ${y}`).join(' L ')} Z`;
  return { cx, cy, outer: outer * side, path, strokeWidth };
}

/** Geometry of a badge's lens: the body at the top of its box, with the rim visible below. */
export function lensGeometry(context: BadgeContext) {
  const { box: S, edge: e, glass: G, glyph, dash } = badgeSet[context];
  const strokeWidth = context === 'mini' ? stroke.hair : stroke.base;
  const C = S - e;
  const cx = S / 2;
  const cy = C / 2;
  return {
    S,
    e,
    C,
    cx,
    cy,
    G,
    glyph,
    dash,
    gloss: glossOf(cx, cy, G),
    strata: strataOf(cy, G),
    dashR: C / 2 - stroke.base / 2,
    tag: tagOf(S, context, strokeWidth),
    sparkle: sparkleOf(S, strokeWidth),
  };
}
