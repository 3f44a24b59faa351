import { readFileSync } from 'node:fs';
import opentype, { type Font, type PathCommand } from 'opentype.js';
import { PbfWriter } from 'pbf';
import { keepLatest } from '../world/keepLatest.ts';

/** Letters as maps take them: at this size, each with a margin, as distances from its outline. */
const sizePx = 24;
const marginPx = 3;
const reachPx = 8;
const edge = 0.25;
/** Maps count a letter's height from here above its baseline. */
const linePx = 26;
export const lettersInRange = 256;

type Point = readonly [x: number, y: number];
/** A straight piece: where it starts, where it leads, and its length squared. */
type Edge = { ax: number; ay: number; dx: number; dy: number; length: number };

/** Every npm script runs in the project's own folder. */
const fontFile = (name: string) => `node_modules/@expo-google-fonts/manrope/${name}.ttf`;
const files = {
  plain: fontFile('500Medium/Manrope_500Medium'),
  bold: fontFile('800ExtraBold/Manrope_800ExtraBold'),
};
const fonts = keepLatest<Font>(2);
const fontOf = (weight: keyof typeof files) =>
  fonts(weight, () => {
    const { buffer, byteOffset, byteLength } = readFileSync(files[weight]);
    return opentype.parse(buffer.slice(byteOffset, byteOffset + byteLength) as ArrayBuffer);
  });

const stepsInCurve = 6;

/** A letter's outline in straight pieces. */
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
 * How far a place is from the outline, below 0 inside the letter. Asked for every pixel of every letter,
 * so it takes nothing apart that it need not.
 */
function distance(x: number, y: number, edges: readonly Edge[]): number {
  let nearest = Number.POSITIVE_INFINITY;
  let turns = 0;
  for (const { ax, ay, dx, dy, length } of edges) {
    const [px, py] = [x - ax, y - ay];
    const share = length > 0 ? Math.min(1, Math.max(0, (px * dx + py * dy) / length)) : 0;
    const [offX, offY] = [px - share * dx, py - share * dy];
    nearest = Math.min(nearest, offX * offX + offY * offY);
    const side = dx * py - dy * px;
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
  pbf.writeSVarintField(6, -top - linePx);
  pbf.writeVarintField(7, Math.round(((glyph.advanceWidth ?? 0) * sizePx) / font.unitsPerEm));
}

/** The app's typeface for a map that cannot draw letters by itself, as a phone's. */
export function lettersFrom(first: number, weight: keyof typeof files): Uint8Array {
  const font = fontOf(weight);
  const pbf = new PbfWriter();
  pbf.writeMessage(
    1,
    () => {
      pbf.writeStringField(1, weight);
      pbf.writeStringField(2, `${first}-${first + lettersInRange - 1}`);
      for (let code = first; code < first + lettersInRange; code += 1) {
        const isKnown = font.charToGlyphIndex(String.fromCodePoint(code)) > 0;
        if (isKnown) pbf.writeMessage(3, () => writeLetter(code, font, pbf), null);
      }
    },
    null,
  );
  return pbf.finish();
}
