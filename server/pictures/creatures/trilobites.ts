/*
 * Draws trilobites, nearly all from a few measurements that `trilobite` turns into layers: solid
 * head, tail and segments first, then the lines cut into them, then any extras. Half outlines are
 * completed by `whole`, and finished paths are mirrored by `both` or `spines`, in each case at x =
 * 0. Parts are stacked downwards from y = 0, so `head`, `thorax` and `tail` together decide where
 * everything lies. Extras have fixed coordinates and must be moved by hand when those lengths
 * change.
 */
import { type Drawing, ink, light, type Paint } from '../paint.ts';
import { both, disc, each, limb, mirrored, outline } from '../shapes.ts';

type Shape = {
  segments: number;
  /**
   * Measured from the centre line to the side, so the animal is about twice as wide.
   */
  width: number;
  head: number;
  thorax: number;
  tail: number;
  /** Half the width of the middle lobe, as a fraction of the whole. */
  axis?: number;
  /** How much narrower the last segment is than the head. */
  taper?: number;
  /** How far the points of head and segments reach back. */
  cheekSpine?: number;
  ribSpine?: number;
  eye?: 'small' | 'large' | 'none';
  /** Rings on the tail. */
  rings?: number;
  extra?: Paint[];
};

/** An outline from its right half, which begins and ends at the centre line. */
function whole(right: string): string {
  // The left half is the right one in reverse, without its two points on the centre line, which
  // would otherwise occur twice. The sign is changed in the text: "66,264!" becomes "-66,264!" and
  // keeps its corner mark, while a double minus disappears. The text must not start or end with a
  // space, or the wrong points would be dropped.
  const left = right
    .split(/\s+/)
    .slice(1, -1)
    .reverse()
    .map((point) => `-${point}`.replace('--', ''));
  return outline(`${right} ${left.join(' ')}`);
}

/** A trilobite from above, with its head at the top and its centre line at x = 0. */
function trilobite(shape: Shape): Drawing {
  const { segments, width: w, head, thorax, tail, axis = 0.32, taper = 0.3 } = shape;
  const { cheekSpine = 0, ribSpine = 0, eye = 'small', rings = 5 } = shape;
  const pitch = thorax / segments;
  // The power keeps the front segments wide and narrows the rear ones faster. With a width of 122
  // and a taper of 0.48, it gives 122 at the head, about 103 halfway and about 63 at the tail.
  const halfAt = (i: number) => w * (1 - taper * (i / segments) ** 1.6);
  const axisAt = (i: number) => w * axis * (1 - 0.45 * (i / segments));

  const cephalon = whole(`0,0 ${w * 0.5},${head * 0.1} ${w * 0.88},${head * 0.48}
    ${w * 1.04},${head * 0.94} ${w * 1.06},${head + 4 + cheekSpine}!
    ${w * 0.9},${head + cheekSpine * 0.3} ${w * 0.82},${head - 4}! ${w * 0.4},${head - 8}
    0,${head - 5}`);
  const segment = (i: number) => {
    const [half, mid, y] = [halfAt(i), axisAt(i), head + i * pitch];
    // Leaves a gap to the next segment, 5.5 at the centre line, because the front edge arches up
    // by 1 and the rear edge by 2. The pitch must stay well above that, or the edges of a segment
    // would cross.
    const h = pitch - 4.5;
    return whole(`0,${y - 1} ${mid},${y + 1} ${half * 0.72},${y + 3} ${half * 0.96},${y + h * 0.6}
      ${half},${y + h + 3 + ribSpine}! ${half * 0.86},${y + h + 3} ${half * 0.6},${y + h + 1}
      ${mid},${y + h} 0,${y + h - 2}`);
  };
  const top = head + thorax;
  // The index after the last segment, so the tail continues the narrowing of the thorax.
  const [half, mid] = [halfAt(segments), axisAt(segments)];
  const pygidium = whole(`0,${top} ${half * 0.6},${top + 1} ${half * 0.97},${top + 4}
    ${half * 0.86},${top + tail * 0.55} ${half * 0.44},${top + tail * 0.93} 0,${top + tail}`);
  const right = (path: string) => both(path, 0);
  const eyes = {
    none: '',
    small: right(disc(w * 0.56, head * 0.56, w * 0.07, head * 0.1)),
    large: right(
      limb(`${w * 0.46},${head * 0.36},1 ${w * 0.66},${head * 0.5},${w * 0.07}
        ${w * 0.56},${head * 0.76},1`),
    ),
  }[eye];
  return [
    ink(cephalon, pygidium),
    ink(each(segments, (i) => segment(i))),
    light(
      // The middle lobe, from the brow to the tail
      right(
        limb(`${w * axis * 0.9},${head * 0.2},0 ${w * axis * 1.16},${head * 0.5},3.4
          ${w * axis * 0.94},${head * 0.94},2`),
      ),
      right(
        limb(`${axisAt(0)},${head},2.4 ${axisAt(segments / 2)},${head + thorax / 2},2.8
          ${mid},${top},2.4 ${mid * 0.35},${top + tail * 0.78},0`),
      ),
      limb(`${-w * axis * 0.7},${head * 0.76},0 0,${head * 0.8},2.6
        ${w * axis * 0.7},${head * 0.76},0`),
      eyes,
      each(rings, (i) => {
        // Spaces the rings evenly over the front three quarters of the tail. Without rings, `each`
        // returns an empty string and the tail stays smooth.
        const y = top + ((i + 0.9) * tail * 0.74) / (rings + 0.6);
        // Shrinks with the rounding of the tail, so that the ends of the rings stay inside its
        // outline.
        const reach = half * Math.sqrt(Math.max(0.08, 1 - ((y - top) / tail) ** 1.7)) * 0.8;
        // Starts 3 outside the middle lobe and bends back by 11 towards the side. The start moves
        // inwards from ring to ring, as the lobe narrows too.
        return right(
          limb(`${mid * (1 - i / (rings + 3)) + 3},0,0 ${reach * 0.7},5,2.1 ${reach},11,0`, [0, y]),
        );
      }),
    ),
    ...(shape.extra ?? []),
  ];
}

/**
 * Expects shapes on the right side only, and adds their mirror images.
 */
const spines = (...right: string[]) => ink(...right, ...right.map((path) => mirrored(path, 0)));

export const trilobites = {
  // The tail lies between y = 224 and 300. The extra spines are rooted in it or at its side and
  // reach back to 364.
  olenoides: () =>
    trilobite({
      segments: 7,
      width: 104,
      head: 92,
      thorax: 132,
      tail: 76,
      cheekSpine: 76,
      ribSpine: 18,
      axis: 0.34,
      taper: 0.2,
      rings: 5,
      extra: [
        spines(
          outline('66,264! 84,300 88,334! 72,312 54,282!'),
          outline('46,282! 58,318 58,352! 46,330 34,294!'),
          outline('24,292! 32,330 28,364! 18,340 12,300!'),
          outline('80,246! 104,274 114,306! 94,290 70,268!'),
        ),
      ],
    }),
  elrathia: () =>
    trilobite({
      segments: 13,
      width: 122,
      head: 88,
      thorax: 190,
      tail: 48,
      cheekSpine: 26,
      axis: 0.27,
      taper: 0.48,
      rings: 3,
    }),
  // Rolled up, as it is most often found
  flexicalymene: () => [
    ink(
      outline(`150,4 214,14 262,50 290,104 292,162 268,214 224,252 168,268 110,262 58,234 22,188
        8,132 20,78 52,36 98,10`),
    ),
    light(
      each(13, (i) => {
        // Goes clockwise from the upper right to the lower left in steps of 0.29 radians, which
        // leaves the upper left free for the head.
        const angle = -1.1 + i * 0.29;
        const [c, s] = [Math.cos(angle), Math.sin(angle)];
        // Puts the middle joint about half a step ahead, so that each groove is bowed. The outer
        // joint lies on or beyond the edge and cuts into it.
        const [c2, s2] = [Math.cos(angle + 0.14), Math.sin(angle + 0.14)];
        return limb(`${150 + c * 152},${136 + s * 142},3 ${150 + c2 * 106},${136 + s2 * 98},3
          ${150 + c * 62},${136 + s * 56},0`);
      }),
      limb('196,22,0 246,74,3.2 258,140,3.2 232,200,3.2 170,236,3.2 104,226,3 60,190,0'),
      // The head closes the ring against the tail
      limb('196,12,3 168,62,4 112,94,4 20,108,4'),
      disc(92, 56, 9, 7),
      limb('140,16,0 120,48,3.4 126,76,0'),
    ),
  ],
  isotelus: () =>
    trilobite({
      segments: 8,
      width: 112,
      head: 122,
      thorax: 106,
      tail: 124,
      axis: 0.42,
      taper: 0.1,
      rings: 0,
      cheekSpine: 4,
    }),
  calymene: () =>
    trilobite({
      segments: 13,
      width: 108,
      head: 84,
      thorax: 194,
      tail: 56,
      axis: 0.36,
      taper: 0.38,
      rings: 5,
    }),
  // The tail ends at y = 330. Its spike starts at 318, so that the two overlap and merge, and runs
  // on to 392. The second extra is a point at the front, which rises above y = 0.
  dalmanites: () =>
    trilobite({
      segments: 11,
      width: 106,
      head: 88,
      thorax: 160,
      tail: 82,
      cheekSpine: 62,
      ribSpine: 6,
      axis: 0.3,
      taper: 0.24,
      eye: 'large',
      rings: 7,
      extra: [
        ink(outline('-13,318! -6,350 0,392! 6,350 13,318!')),
        ink(outline('-24,9! -6,-6 0,-20! 6,-6 24,9!')),
      ],
    }),
  trimerocephalus: () =>
    trilobite({
      segments: 11,
      width: 110,
      head: 104,
      thorax: 158,
      tail: 50,
      axis: 0.4,
      taper: 0.34,
      eye: 'none',
      rings: 4,
    }),
};
