/** A Mapbox vector tile, written by hand: https://github.com/mapbox/vector-tile-spec */
export type TilePoint = readonly [x: number, y: number];
export type Feature = {
  type: 'point' | 'line' | 'polygon';
  /**
   * In units of the tile, from 0 to `tileExtent`, y downwards. Of a polygon, the first part is the
   * outline and the others are holes.
   */
  parts: readonly (readonly TilePoint[])[];
  tags: Record<string, string | number>;
};

export const tileExtent = 4096;

const geometryTypes = { point: 1, line: 2, polygon: 3 };
const moveTo = 1;
const lineTo = 2;
const closePath = 7;

class Writer {
  bytes: number[] = [];

  varint(value: number): void {
    let rest = value;
    while (rest > 127) {
      this.bytes.push((rest % 128) | 128);
      rest = Math.floor(rest / 128);
    }
    this.bytes.push(rest);
  }

  field(number: number, wireType: number): void {
    this.varint(number * 8 + wireType);
  }

  block(number: number, bytes: readonly number[] | Uint8Array): void {
    this.field(number, 2);
    this.varint(bytes.length);
    for (const byte of bytes) this.bytes.push(byte);
  }

  packed(number: number, values: readonly number[]): void {
    const inner = new Writer();
    for (const value of values) inner.varint(value);
    this.block(number, inner.bytes);
  }
}

const zigzag = (value: number): number => (value < 0 ? -2 * value - 1 : 2 * value);

/** Twice the area; above 0 for an outer ring, with y downwards. */
function area(ring: readonly TilePoint[]): number {
  let sum = 0;
  for (const [i, [x, y]] of ring.entries()) {
    const [nextX, nextY] = ring[(i + 1) % ring.length]!;
    sum += x * nextY - nextX * y;
  }
  return sum;
}

function commands({ type, parts }: Feature): number[] {
  const result: number[] = [];
  let [x, y] = [0, 0];
  const steps = (points: readonly TilePoint[]) => {
    for (const [toX, toY] of points) {
      result.push(zigzag(toX - x), zigzag(toY - y));
      [x, y] = [toX, toY];
    }
  };
  for (const [index, part] of parts.entries()) {
    const whole = part.map(([px, py]): TilePoint => [Math.round(px), Math.round(py)]);
    const points = whole.filter(
      ([px, py], i) => i === 0 || px !== whole[i - 1]![0] || py !== whole[i - 1]![1],
    );
    if (type === 'polygon' && (points.length < 3 || area(points) === 0)) continue;
    if (type === 'line' && points.length < 2) continue;
    const isTurned = type === 'polygon' && area(points) > 0 === index > 0;
    const drawn = isTurned ? points.reverse() : points;
    result.push(moveTo + 8);
    steps(drawn.slice(0, 1));
    if (drawn.length > 1) {
      result.push(lineTo + 8 * (drawn.length - 1));
      steps(drawn.slice(1));
    }
    if (type === 'polygon') result.push(closePath + 8);
  }
  return result;
}

function valueBytes(value: string | number): number[] {
  const writer = new Writer();
  if (typeof value === 'string') writer.block(1, new TextEncoder().encode(value));
  else {
    writer.field(5, 0);
    writer.varint(value);
  }
  return writer.bytes;
}

function layerBytes(name: string, features: readonly Feature[]): number[] {
  const writer = new Writer();
  writer.field(15, 0);
  writer.varint(2);
  writer.block(1, new TextEncoder().encode(name));
  const keys = new Map<string, number>();
  const values = new Map<string | number, number>();
  const indexIn = <T>(map: Map<T, number>, item: T) => {
    const known = map.get(item) ?? map.size;
    map.set(item, known);
    return known;
  };
  for (const feature of features) {
    const geometry = commands(feature);
    if (geometry.length === 0) continue;
    const tags = Object.entries(feature.tags).flatMap(([key, value]) => [
      indexIn(keys, key),
      indexIn(values, value),
    ]);
    const inner = new Writer();
    inner.packed(2, tags);
    inner.field(3, 0);
    inner.varint(geometryTypes[feature.type]);
    inner.packed(4, geometry);
    writer.block(2, inner.bytes);
  }
  for (const key of keys.keys()) writer.block(3, new TextEncoder().encode(key));
  for (const value of values.keys()) writer.block(4, valueBytes(value));
  writer.field(5, 0);
  writer.varint(tileExtent);
  return writer.bytes;
}

export function encodeTile(layers: Record<string, readonly Feature[]>): Uint8Array {
  const writer = new Writer();
  for (const [name, features] of Object.entries(layers)) {
    if (features.length > 0) writer.block(3, layerBytes(name, features));
  }
  return Uint8Array.from(writer.bytes);
}
