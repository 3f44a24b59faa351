import { figures } from './figures.ts';
import { figurePng, figureSvg } from './silhouettes.ts';

test('every figure has an outline, and nothing else is a figure', () => {
  const missing = Object.keys(figures).filter((name) => !/ d="M/i.test(figureSvg(name) ?? ''));
  expect(missing).toEqual([]);
  expect(figurePng('constructor', 'small')).toBeNull();
});

test('a picture is as large as its longer side allows', () => {
  const png = figurePng('shark', 'small')!;
  const view = new DataView(png.buffer, png.byteOffset);
  const [width, height] = [view.getUint32(16), view.getUint32(20)];
  expect(width).toBe(128);
  expect(height).toBeLessThan(width);
});
