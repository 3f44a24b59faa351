import { buildMapStyle, MAP_GLYPHS_URL_DEFAULT, MAP_TILES_URL_DEFAULT } from './baseStyle';

test('orders the background, the anchor layers and the labels', () => {
  const ids = buildMapStyle({}).layers.map(({ id }) => id);
  expect(ids).toHaveLength(22);
  expect([ids[0], ids[5], ids[16], ids[21]]).toEqual([
    'base-ground',
    'anchor-surface',
    'anchor-overlay',
    'label-country',
  ]);
});

test.each([
  [{}, MAP_TILES_URL_DEFAULT, MAP_GLYPHS_URL_DEFAULT],
  [
    { tilesUrl: 'https://a.example/t', glyphsUrl: 'https://a.example/g' },
    'https://a.example/t',
    'https://a.example/g',
  ],
  [{ glyphsUrl: null }, MAP_TILES_URL_DEFAULT, undefined],
])('takes tiles and glyphs from the URLs in %j', (options, tiles, glyphs) => {
  const style = buildMapStyle(options);
  expect(style.sources.basemap).toMatchObject({ url: tiles });
  expect(style.glyphs).toBe(glyphs);
});
