/*
 * Turns a block of 256 code points in one font weight into a protobuf message of distance-field
 * glyphs. lettersFrom takes the parsed font through the cache and calls writeLetter for the code
 * points the font knows. There edgesOf flattens the outline into straight edges, and distance
 * measures each pixel against them to give one byte. All fields go into one shared PbfWriter, so
 * nested messages are written inside callbacks. Outline coordinates are pixels, with y growing
 * downwards from the baseline.
 */
import { readFileSync } from 'node:fs';
import opentype, { type Font, type PathCommand } from 'opentype.js';
import { PbfWriter } from 'pbf';
import { createBoundedCache } from '../world/createBoundedCache.ts';

/** MapLibre's glyph format: signed distance fields of 24 px, with a margin. */
const sizePx = 24;
const marginPx = 3;
const reachPx = 8;
/**
 * Share of the byte range given to the outside. The outline itself gets 1 - 0.25 = 0.75, which is
 * byte 191; 6 px outside gives 0 and 2 px inside gives 255.
 */
const edge = 0.25;
/** MapLibre measures the top of a glyph from this height above the baseline. */
const linePx = 26;
export const lettersInRange = 256;

type Point = readonly [x: number, y: number];
/** A line segment: start, direction, and squared length. */
type Edge = { ax: number; ay: number; dx: number; dy: number; length: number };

/** Relative to the project folder, where all npm scripts run. */
const fontFile = (name: string) => `node_modules/@expo-google-fonts/manrope/${name}.ttf`;
const files = {
  plain: fontFile('500Medium/Manrope_500Medium'),
  bold: fontFile('800ExtraBold/Manrope_800ExtraBold'),
};
const fonts = createBoundedCache<Font>(2);
const fontOf = (weight: keyof typeof files) =>
  fonts(weight, () => {
    // A Node Buffer can be a view into a larger ArrayBuffer, so just its own bytes are copied out
    // for the parser.
    const { buffer, byteOffset, byteLength } = readFileSync(files[weight]);
    return opentype.parse(buffer.slice(byteOffset, byteOffset + byteLength) as ArrayBuffer);
  });

const stepsInCurve = 6;

/** Converts a glyph's outline to line segments. */
function edgesOf(commands: readonly PathCommand[]): Edge[] {
  const edges: Edge[] = [];
  let [start, at]: Point[] = [
    [0, 0],
    [0, 0],
  ];
  const lineTo = (to: Point) => {
    const [ax, ay] = at!;
    const [dx, dy] = [to[0] - ax, to[1] - ay];
    edges.push({ ax, ay, dx, dy, length: dx * dx + dy * dy });
    at = to;
  };
  for (const command of commands) {
    if (command.type === 'Z') lineTo(start!);
    else if (command.type === 'M') start = at = [command.x, command.y];
    else if (command.type === 'L') lineTo([command.x, command.y]);
    else {
      // The start is kept here because lineTo moves the pen at each step, while the curve formula
      // needs the original point.
      const [from, { x, y, x1, y1 }] = [at!, command];
      const [x2, y2] = command.type === 'C' ? [command.x2, command.y2] : [x1, y1];
      for (let step = 1; step <= stepsInCurve; step += 1) {
        const [t, u] = [step / stepsInCurve, 1 - step / stepsInCurve];
        const along = (a: number, b: number, c: number, d: number) =>
          command.type === 'C'
            ? u ** 3 * a + 3 * u * u * t * b + 3 * u * t * t * c + t ** 3 * d
            : u * u * a + 2 * u * t * b + t * t * d;
        lineTo([along(from[0], x1, x2, x), along(from[1], y1, y2, y)]);
      }
    }
  }
  return edges;
}

/**
 * Signed distance to the outline, negative inside the glyph. Runs for each pixel of each glyph, so
 * it creates no objects it can avoid.
 */
function distance(x: number, y: number, edges: readonly Edge[]): number {
  let nearest = Number.POSITIVE_INFINITY;
  let turns = 0;
  for (const { ax, ay, dx, dy, length } of edges) {
    const [px, py] = [x - ax, y - ay];
    // Share of the edge, from 0 to 1, where it comes closest to the pixel. A zero-length edge
    // would give 0 / 0, and NaN would spoil nearest.
    const share = length > 0 ? Math.min(1, Math.max(0, (px * dx + py * dy) / length)) : 0;
    const [offX, offY] = [px - share * dx, py - share * dy];
    nearest = Math.min(nearest, offX * offX + offY * offY);
    const side = dx * py - dy * px;
    // Counts the edges that a ray towards greater x crosses: 1 for downward, -1 for upward. The
    // upper end of an edge counts and the lower one does not, so a corner shared by two edges is
    // not counted twice.
    if (py >= 0 && py < dy && side > 0) turns += 1;
    else if (py < 0 && py >= dy && side < 0) turns -= 1;
  }
  return turns === 0 ? Math.sqrt(nearest) : -Math.sqrt(nearest);
}

function writeLetter(code: number, font: Font, pbf: PbfWriter): void {
  const glyph = font.charToGlyph(String.fromCodePoint(code));
  const path = glyph.getPath(0, 0, sizePx);
  const edges = edgesOf(path.commands);
  const box = path.getBoundingBox();
  const [left, top] = edges.length > 0 ? [Math.floor(box.x1), Math.floor(box.y1)] : [0, 0];
  const width = edges.length > 0 ? Math.ceil(box.x2) - left : 0;
  const height = edges.length > 0 ? Math.ceil(box.y2) - top : 0;
  pbf.writeVarintField(1, code);
  if (width > 0 && height > 0) {
    // The bitmap has the margin on both sides, but the width field leaves it out: a glyph 12 px
    // wide has rows of 18 bytes.
    const across = width + 2 * marginPx;
    const picture = Uint8Array.from({ length: across * (height + 2 * marginPx) }, (_, i) => {
      const x = left - marginPx + (i % across) + 0.5;
      const y = top - marginPx + Math.floor(i / across) + 0.5;
      const shade = 1 - edge - distance(x, y, edges) / reachPx;
      return Math.round(255 * Math.min(1, Math.max(0, shade)));
    });
    pbf.writeBytesField(2, picture);
  }
  pbf.writeVarintField(3, width);
  pbf.writeVarintField(4, height);
  pbf.writeSVarintField(5, left);
  // For a glyph reaching 18 px above the baseline, top is -18 and the field gets 18 - 26 = -8.
  pbf.writeSVarintField(6, -top - linePx);
  pbf.writeVarintField(7, Math.round(((glyph.advanceWidth ?? 0) * sizePx) / font.unitsPerEm));
}

/** Glyphs of the app's font. MapLibre Native cannot render text without them. */
export function lettersFrom(first: number, weight: keyof typeof files): Uint8Array {
  const font = fontOf(weight);
  const pbf = new PbfWriter();
  pbf.writeMessage(
    1,
    () => {
      pbf.writeStringField(1, weight);
      pbf.writeStringField(2, `${first}-${first + lettersInRange - 1}`);
      for (let code = first; code < first + lettersInRange; code += 1) {
        // Index 0 is the font's missing-glyph shape, so code points that map to it are left out.
        const isKnown = font.charToGlyphIndex(String.fromCodePoint(code)) > 0;
        if (isKnown) pbf.writeMessage(3, () => writeLetter(code, font, pbf), null);
      }
    },
    null,
  );
  return pbf.finish();
}
