import { fromGeojsonVt, type Feature as TileFeature } from '@maplibre/vt-pbf';

export type TilePoint = readonly [x: number, y: number];
export type Feature = {
  type: 'point' | 'line' | 'polygon';
  /**
   * In tile units, from 0 to `tileExtent`, with y downwards. The first part of a polygon is its
   * outline, all others are holes.
   */
  parts: readonly (readonly TilePoint[])[];
  tags: Record<string, string | number>;
};

export const tileExtent = 4096;

type Line = [x: number, y: number][];

const inWholeUnits = (part: readonly TilePoint[]): Line =>
  part
    .map(([x, y]): [number, number] => [Math.round(x), Math.round(y)])
    .filter(([x, y], i, all) => i === 0 || x !== all[i - 1]![0] || y !== all[i - 1]![1]);

/** Twice the area. Positive for an outer ring, with y downwards. */
function area(ring: Line): number {
  let sum = 0;
  for (const [i, [x, y]] of ring.entries()) {
    const [nextX, nextY] = ring[(i + 1) % ring.length]!;
    sum += x * nextY - nextX * y;
  }
  return sum;
}

/** Vector tiles distinguish outlines and holes by their winding order. */
function ringsOf(parts: Line[]): Line[] {
  return parts.flatMap((ring, index) => {
    const turn = ring.length < 3 ? 0 : area(ring);
    if (turn === 0) return [];
    return [turn > 0 === index > 0 ? ring.reverse() : ring];
  });
}

function drawn({ type, parts, tags }: Feature): TileFeature[] {
  const whole = parts.map(inWholeUnits);
  if (type === 'point') return [{ type: 1, tags, geometry: whole.flat() }];
  const geometry = type === 'line' ? whole.filter(({ length }) => length > 1) : ringsOf(whole);
  return geometry.length > 0 ? [{ type: type === 'line' ? 2 : 3, tags, geometry }] : [];
}

export function encodeTile(layers: Record<string, readonly Feature[]>): Uint8Array {
  const filled = Object.entries(layers)
    .filter(([, features]) => features.length > 0)
    .map(([name, features]) => [name, { features: features.flatMap(drawn) }]);
  return fromGeojsonVt(Object.fromEntries(filled), { version: 2, extent: tileExtent });
}
