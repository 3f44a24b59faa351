import { PbfReader } from 'pbf';
import { lettersFrom } from './glyphs.ts';

type Letter = {
  code: number;
  picture?: Uint8Array;
  width: number;
  height: number;
  advance: number;
};

function read(bytes: Uint8Array): Map<number, Letter> {
  const letters = new Map<number, Letter>();
  const readLetter = (tag: number, letter: Letter, pbf: PbfReader) => {
    if (tag === 1) letter.code = pbf.readVarint();
    if (tag === 2) letter.picture = pbf.readBytes();
    if (tag === 3) letter.width = pbf.readVarint();
    if (tag === 4) letter.height = pbf.readVarint();
    if (tag === 7) letter.advance = pbf.readVarint();
  };
  const readStack = (tag: number, _: object, pbf: PbfReader) => {
    if (tag !== 3) return;
    const letter = pbf.readMessage(readLetter, { code: 0, width: 0, height: 0, advance: 0 });
    letters.set(letter.code, letter);
  };
  new PbfReader(bytes).readFields((tag, _, pbf) => {
    if (tag === 1) pbf.readMessage(readStack, {});
  }, {});
  return letters;
}

const codeOf = (letter: string) => letter.codePointAt(0) ?? 0;

test.each([
  [0, 'AOz9'],
  [1024, '\u0416\u0443\u0451'],
])('the glyphs from %d on include those that the map needs', (first, wanted) => {
  const letters = read(lettersFrom(first, 'plain'));
  for (const letter of wanted) {
    const { picture, width, height, advance } = letters.get(codeOf(letter))!;
    expect(picture).toHaveLength((width + 6) * (height + 6));
    expect(advance).toBeGreaterThan(0);
  }
});

test('a glyph is filled inside its strokes, and empty in its hole and outside', () => {
  const { picture, width, height } = read(lettersFrom(0, 'bold')).get(codeOf('O'))!;
  const across = width + 6;
  const at = (x: number, y: number) => picture![(y + 3) * across + x + 3]!;
  const middle = Math.floor(height / 2);
  expect(at(1, middle)).toBeGreaterThan(191);
  expect(at(Math.floor(width / 2), middle)).toBeLessThan(191);
  expect(at(-3, -3)).toBeLessThan(128);
});

test('a space has a width but no image', () => {
  const space = read(lettersFrom(0, 'plain')).get(32);
  expect([space?.picture, space?.width]).toEqual([undefined, 0]);
  expect(space?.advance).toBeGreaterThan(0);
});
