import { figures } from './figures.ts';
import { figurePng } from './silhouettes.ts';

/** The longer side, from the picture's first block. */
function longSide(png: Uint8Array): number {
  const view = new DataView(png.buffer, png.byteOffset);
  return Math.max(view.getUint32(16), view.getUint32(20));
}

test('every figure can be drawn, and nothing else', () => {
  const wrong = Object.keys(figures).filter((name) => longSide(figurePng(name, 'small')!) !== 128);
  expect(wrong).toEqual([]);
  expect(figurePng('constructor', 'small')).toBeNull();
});
