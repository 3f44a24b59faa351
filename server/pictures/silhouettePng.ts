import { crc32, deflateSync } from 'node:zlib';
import type { Drawing, Paint } from './paint.ts';
import { grown, type Point, pathOutlines } from './shapes.ts';

type Picture = { width: number; height: number; png: Uint8Array };

type Edge = { top: number; bottom: number; x: number; slope: number; direction: 1 | -1 };

/** Number of scan lines per row of pixels, for antialiasing. */
const linesPerRow = 5;

function edgesOf(outlines: Point[][]): Edge[] {
  const edges: Edge[] = [];
  for (const outline of outlines) {
    outline.forEach(([x1, y1], i) => {
      const [x2, y2] = outline[(i + 1) % outline.length] as Point;
      if (y1 === y2) return;
      const slope = (x2 - x1) / (y2 - y1);
      edges.push(
        y1 < y2
          ? { top: y1, bottom: y2, x: x1, slope, direction: 1 }
          : { top: y2, bottom: y1, x: x2, slope, direction: -1 },
      );
    });
  }
  return edges.sort((a, b) => a.top - b.top);
}

/** Adds the covered fraction of each pixel between `from` and `to`. */
function cover(row: Float32Array, from: number, to: number): void {
  const last = Math.min(row.length - 1, Math.floor(to));
  for (let x = Math.max(0, Math.floor(from)); x <= last; x++) {
    row[x] = (row[x] ?? 0) + Math.max(0, Math.min(to, x + 1) - Math.max(from, x)) / linesPerRow;
  }
}

type Canvas = { alpha: Float32Array; width: number; height: number };

/** Rasterizes shapes row by row. Ink adds to the alpha channel, the others clear it. */
function paintOver({ alpha, width, height }: Canvas, outlines: Point[][], ink: boolean): void {
  const edges = edgesOf(outlines);
  const bottom = edges.reduce((lowest, edge) => Math.max(lowest, edge.bottom), 0);
  const row = new Float32Array(width);
  let active: Edge[] = [];
  let next = 0;
  for (
    let y = Math.max(0, Math.floor(edges[0]?.top ?? height));
    y < Math.min(height, bottom);
    y++
  ) {
    row.fill(0);
    for (let line = 0; line < linesPerRow; line++) {
      const at = y + (line + 0.5) / linesPerRow;
      for (let edge = edges[next]; edge && edge.top <= at; edge = edges[++next]) active.push(edge);
      active = active.filter((edge) => edge.bottom > at);
      const crossings = active
        .map((edge) => ({ x: edge.x + (at - edge.top) * edge.slope, direction: edge.direction }))
        .sort((a, b) => a.x - b.x);
      let winding = 0;
      let start = 0;
      for (const { x, direction } of crossings) {
        if (winding === 0) start = x;
        winding += direction;
        if (winding === 0) cover(row, start, x);
      }
    }
    for (let x = 0; x < width; x++) {
      const share = Math.min(1, row[x]!);
      if (share === 0) continue;
      const before = alpha[y * width + x]!;
      alpha[y * width + x] = ink ? before + share * (1 - before) : before * (1 - share);
    }
  }
}

function chunk(type: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** Encodes a white PNG with an alpha channel. The app tints it. */
function encode({ alpha, width, height }: Canvas): Uint8Array {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header[8] = 8;
  const greyWithAlpha = 4;
  header[9] = greyWithAlpha;
  const rows = Buffer.alloc(height * (1 + width * 2), 255);
  for (let y = 0; y < height; y++) {
    const start = y * (1 + width * 2);
    rows[start] = 0;
    for (let x = 0; x < width; x++) {
      rows[start + 2 + x * 2] = Math.round((alpha[y * width + x] ?? 0) * 255);
    }
  }
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  return Buffer.concat([
    signature,
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', new Uint8Array()),
  ]);
}

const outlinesOf = (paint: Paint): Point[][] =>
  pathOutlines(paint.grown > 0 ? grown(paint.path, paint.grown) : paint.path);

/** Renders a drawing, cropped to its edges. */
export function silhouettePng(drawing: Drawing, longSide: number): Picture {
  const { left, top, width: wide, height: high } = boundsOf(drawing);
  const scale = longSide / Math.max(wide, high);
  const width = Math.ceil(wide * scale);
  const height = Math.ceil(high * scale);
  const canvas = { alpha: new Float32Array(width * height), width, height };
  for (const paint of drawing) {
    const placed = outlinesOf(paint).map((outline) =>
      outline.map(([x, y]): Point => [(x - left) * scale, (y - top) * scale]),
    );
    paintOver(canvas, placed, paint.ink);
  }
  return { width, height, png: encode(canvas) };
}

/** The bounding box of a drawing's ink. */
export function boundsOf(drawing: Drawing) {
  const points = drawing.filter(({ ink }) => ink).flatMap((paint) => outlinesOf(paint).flat());
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [x, y] of points) {
    left = Math.min(left, x);
    right = Math.max(right, x);
    top = Math.min(top, y);
    bottom = Math.max(bottom, y);
  }
  return { left, top, width: right - left, height: bottom - top };
}
