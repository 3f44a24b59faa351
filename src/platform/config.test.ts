const mockExpoConfig: { extra: unknown } = { extra: null };
jest.mock('expo-constants', () => ({ __esModule: true, default: { expoConfig: mockExpoConfig } }));

function configOf(extra: unknown): typeof import('./config')['config'] {
  mockExpoConfig.extra = extra;
  let config: unknown;
  jest.isolateModules(() => {
    config = require('./config').config;
  });
  return config as ReturnType<typeof configOf>;
}

test.each([
  [' https://game.example/ ', 'https://game.example'],
  ['https://game.example/V1//', 'https://game.example'],
  ['https://game.example/v1/v1', 'https://game.example/v1'],
  ['https://game.example/api', 'https://game.example/api'],
  ['', ''],
])('turns the setting "%s" into the server URL "%s"', (apiUrl, expected) => {
  expect(configOf({ apiUrl }).apiUrl).toBe(expected);
});

test('ignores map settings that are not web URLs', () => {
  const glyphs = 'https://tiles.example/{fontstack}/{range}.pbf';
  expect(
    configOf({
      mapStyleUrl: 'HTTPS://Tiles.example/a b',
      mapTilesUrl: 'file:///etc',
      mapGlyphsUrl: glyphs,
    }),
  ).toMatchObject({
    mapStyleDebugUrl: 'https://tiles.example/a%20b',
    mapTilesUrl: undefined,
    mapGlyphsUrl: glyphs,
  });
  expect(configOf({ mapGlyphsUrl: 'https://a b/{range}', mapUrlRewriteFrom: 'a' })).toMatchObject({
    mapGlyphsUrl: undefined,
    mapUrlRewrite: null,
  });
  expect(configOf(['x'])).toMatchObject({
    mapStyleDebugUrl: null,
    mapFontStack: ['Noto Sans Regular'],
  });
});
