import { pictureEndpoints } from '../endpoints/pictures.ts';
import type { FileAnswer } from '../http/fileAnswer.ts';
import { genera } from '../world/genera.ts';
import { figures } from './figures.ts';
import { boundsOf } from './silhouettePng.ts';
import { figurePng, figureSvg, silhouetteOf } from './silhouettes.ts';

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

test('no place has to shrink an image to much less than half', () => {
  const otodus = genera.find(({ id }) => id === 'otodus')!;
  const widths = silhouetteOf(otodus).files.raster!.map(({ url }) => {
    const request = { params: { file: url.split('/').at(-1)! } };
    const { bytes } = pictureEndpoints[0]!.handle(request as never) as FileAnswer;
    return Buffer.from(bytes).readUInt32BE(16);
  });
  const steps = widths.slice(1).map((width, index) => width / widths[index]!);
  expect(Math.max(...steps)).toBeLessThan(2.2);
});

test('unknown ids have no silhouette', () => {
  expect(figurePng('constructor', 'small')).toBeNull();
  expect(figureSvg('constructor')).toBeNull();
});

test('each genus has a different silhouette', () => {
  expect(new Set(genera.map(({ id }) => figureSvg(id))).size).toBe(genera.length);
});
