import type { Silhouette, SilhouetteFile } from '@/contract/card';
import { resolveAssetUrl, silhouetteCredit, silhouetteImageUrl } from './assetUrls';

jest.mock('@/platform/config', () => ({ config: { apiUrl: 'https://game.example' } }));
jest.mock('@/platform/device/device', () => ({ device: { pixelRatio: () => 3 } }));

const silhouette = (raster?: SilhouetteFile[], thumbnail?: SilhouetteFile[]): Silhouette => ({
  uuid: '1',
  match: 'GENUS',
  matchedName: 'Ammonites',
  licenseCode: 'CC BY 4.0',
  requiresAttribution: true,
  attribution: 'A. Author',
  files: { raster, thumbnail },
});

const three = [
  { url: 'small', sizes: '120x80' },
  { url: 'large', sizes: '600x257' },
  { url: 'middle', sizes: '300x300' },
];

it.each([
  [three, 100, 'middle'],
  [three, 1000, 'large'],
  [three, undefined, 'large'],
  [[{ url: 'a-640x480.png' }, { url: 'b', sizes: '64x64 1280x720' }], 200, 'a-640x480.png'],
  [[{ url: 'a-640x480.png' }, { url: 'b', sizes: '64x64 1280x720' }], 400, 'b'],
  [[{ url: '' }, { url: 'unmeasured' }], 100, 'unmeasured'],
  [undefined, 100, 'thumb'],
])('picks from %j for a plate of %j', (raster, side, url) => {
  expect(silhouetteImageUrl(silhouette(raster, [{ url: 'thumb' }]), side)).toBe(url);
});

it('returns no URL without files, and a credit only if the licence requires it', () => {
  expect([silhouetteImageUrl(null), silhouetteImageUrl(silhouette())]).toEqual([null, null]);
  expect(silhouetteCredit(silhouette())).toBe('A. Author');
  expect(silhouetteCredit({ ...silhouette(), requiresAttribution: false })).toBeNull();
});

it.each([
  [' /p/a.png ', 'https://game.example/p/a.png'],
  ['p/a.png', 'https://game.example/p/a.png'],
  ['HTTPS://else.example/a.png', 'HTTPS://else.example/a.png'],
  ['  ', null],
  [null, null],
])('resolves %j', (text, url) => {
  expect(resolveAssetUrl(text)).toBe(url);
});
