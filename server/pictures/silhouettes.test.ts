import { genera } from '../world/genera.ts';
import { figures } from './figures.ts';
import { boundsOf } from './silhouettePng.ts';
import { figurePng, figureSvg } from './silhouettes.ts';

test('every silhouette belongs to a genus, is complete, and fits on a poster', () => {
  const ids = new Set(genera.map(({ id }) => id));
  const poor = Object.entries(figures).filter(([id, draw]) => {
    const drawing = draw();
    const { width, height } = boundsOf(drawing);
    const broken = drawing.some(({ path }) => path.includes('NaN'));
    return !ids.has(id) || broken || width / height > 4.2 || height / width > 2.2;
  });
  expect(poor.map(([id]) => id)).toEqual([]);
});

test('the longer side of an image has the requested size', () => {
  const png = figurePng('otodus', 'small')!;
  const view = new DataView(png.buffer, png.byteOffset);
  const [width, height] = [view.getUint32(16), view.getUint32(20)];
  expect(width).toBe(128);
  expect(height).toBeLessThan(width);
});

test('unknown ids have no silhouette', () => {
  expect(figurePng('constructor', 'small')).toBeNull();
  expect(figureSvg('constructor')).toBeNull();
});

test('each genus has a different silhouette', () => {
  expect(new Set(genera.map(({ id }) => figureSvg(id))).size).toBe(genera.length);
});
