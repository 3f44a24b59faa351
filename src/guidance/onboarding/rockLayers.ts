type Size = { width: number; height: number };

/** How far the edge between two layers swings, as a share of the whole ground's height. */
export const layerBend = 0.035;

/** The edge above each layer at its ends and between them, from -1 to 1. The first is the level ground. */
const edges: readonly (readonly [number, number, number, number])[] = [
  [0, 0, 0, 0],
  [0.6, -1.8, 1.6, -0.2],
  [-0.5, 1.2, 0.8, 0.9],
  [0.2, 1.9, -1.9, 0.5],
  [0.8, -0.9, -1.2, 0.4],
];

/** A layer whose upper edge swings around `bend`, counted from the box's top. */
export function layerPath(index: number, { width, height }: Size, bend: number): string {
  const [left, one, other, right] = (edges[index] ?? [0, 0, 0, 0]).map((at) => bend * (1 + at));
  return `M0 ${left}C${width / 3} ${one} ${(2 * width) / 3} ${other} ${width} ${right}V${height}H0Z`;
}

/** Where stones lie in a layer: across it and down it, and how wide they are. */
const stones: readonly (readonly (readonly [number, number, number])[])[] = [
  [],
  [
    [0.12, 0.5, 5],
    [0.17, 0.66, 3],
    [0.58, 0.36, 4],
    [0.63, 0.56, 6],
    [0.88, 0.62, 4],
  ],
  [],
  [
    [0.08, 0.7, 4],
    [0.31, 0.42, 7],
    [0.36, 0.62, 4],
    [0.72, 0.5, 5],
    [0.76, 0.72, 8],
    [0.95, 0.4, 4],
  ],
  [],
];

/** Flat stones, as rivers leave them. */
export function layerStones(index: number, width: number, top: number, height: number): string {
  return (stones[index] ?? [])
    .map(([across, down, wide]) => {
      const high = wide * 0.55;
      const x = across * width - wide;
      const y = top + down * height;
      return `M${x} ${y}a${wide} ${high} 0 1 0 ${2 * wide} 0a${wide} ${high} 0 1 0 ${-2 * wide} 0Z`;
    })
    .join('');
}
