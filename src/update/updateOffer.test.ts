import { decideOffer, isOwnUpdate, toPercent, type UpdateManifest } from './updateOffer';

const manifest: UpdateManifest = {
  app: 'yoth-kelva',
  version: '1.4.2',
  build: 7,
  versionCode: 42,
  file: 'yoth-kelva-1.4.2-42-arm64-v8a.apk',
  size: 50_000_000,
  sha256: 'a1'.repeat(32),
};
const known = {
  channel: 'site' as const,
  platform: 'android',
  manifestUrl: 'https://game.example:8443/downloads/latest.json',
  installedVersionCode: 41,
  manifest: { ...manifest, more: 'dropped' } as unknown,
};

it('offers a newer package in the same folder as its manifest', () => {
  expect(decideOffer(known)).toEqual({
    kind: 'offer',
    manifest,
    apkUrl: `https://game.example:8443/downloads/${manifest.file}`,
  });
});

it.each<[string, Partial<typeof known>]>([
  ['the channel of the store', { channel: 'play' as never }],
  ['another system', { platform: 'ios' }],
  ['the installed version', { installedVersionCode: 42 }],
  ['an unknown installed version', { installedVersionCode: Number.NaN }],
  ['a site without https', { manifestUrl: 'http://game.example/downloads/latest.json' }],
  ['no manifest URL', { manifestUrl: '' }],
  ['no manifest', { manifest: null }],
])('offers nothing for %s', (_, change) => {
  expect(decideOffer({ ...known, ...change })).toEqual({ kind: 'none' });
});

it.each<[keyof UpdateManifest, unknown[]]>([
  ['app', ['other', undefined]],
  ['version', ['', '1.4 beta', 1]],
  ['build', [undefined, 1.5, 0]],
  ['versionCode', ['43', -43, 2 ** 53]],
  ['file', [`../${manifest.file}`, `https://evil.example/${manifest.file}`, 'other.apk']],
  ['size', [0, '50000000']],
  ['sha256', ['A1'.repeat(32), 'a1'.repeat(31)]],
])('offers nothing when the manifest has a wrong %s', (field, values) => {
  for (const value of values) {
    const wrong = { ...manifest, [field]: value };
    expect([value, decideOffer({ ...known, manifest: wrong }).kind]).toEqual([value, 'none']);
  }
});

it('accepts only a newer package of this app, signed with its key', () => {
  const installed = { appId: 'com.example.game', versionCode: 41 };
  const own = { appId: 'com.example.game', versionCode: 42, hasSameSigner: true };
  expect(isOwnUpdate(own, installed, manifest)).toBe(true);
  expect(isOwnUpdate(null, installed, manifest)).toBe(false);
  for (const change of [{ appId: 'com.example' }, { versionCode: 43 }, { hasSameSigner: false }]) {
    expect(isOwnUpdate({ ...own, ...change }, installed, manifest)).toBe(false);
  }
});

it('reports progress in whole percents', () => {
  expect([Number.NaN, 1.7, -0.2, 0.426].map(toPercent)).toEqual([0, 100, 0, 43]);
});
