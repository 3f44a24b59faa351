import {
  type AreaSign,
  areaSignsMinZoom,
  buildAreaBreathFeatureCollection,
  buildAreaSignFeatureCollection,
} from './areaSigns';

const area = (rest: Partial<AreaSign> = {}): AreaSign => ({
  id: 'a',
  lat: 10,
  lng: 20.5,
  radiusM: 150,
  inkGround: '#123456',
  locality: false,
  selected: false,
  readState: 'NOT_STARTED',
  ...rest,
});

test('draws a field as a fill and a ring, and skips invalid areas', () => {
  const { features } = buildAreaSignFeatureCollection([
    area({ radiusM: 0 }),
    area({ lat: Number.NaN }),
    area({ id: 'b', locality: true }),
  ]);
  expect(features.map(({ properties: { id, kind, locality } }) => [id, kind, locality])).toEqual([
    ['b', 'fill', 1],
    ['b', 'ring', 1],
  ]);
});

test.each([
  [{}, -10.5],
  [{ selected: true }, -11.5],
  [{ locality: true }, -15.75],
])('draws a static pulse outside the band: %j', (rest, off) => {
  const { features } = buildAreaBreathFeatureCollection([area(rest)], 0, 0.5);
  expect(features[0]?.properties).toEqual({
    id: 'a',
    ink: '#123456',
    off,
    op: expect.closeTo(0.11, 10),
  });
});

test('does not pulse around read areas', () => {
  const signs = [area({ readState: 'OPEN' }), area({ readState: 'COMPLETED' })];
  expect(buildAreaBreathFeatureCollection(signs, 0).features).toEqual([]);
});

test('caches the ring of an area, and drops the oldest one', () => {
  const ring = (lat: number) => {
    const { features } = buildAreaBreathFeatureCollection([area({ lat })], 0);
    return features[0]?.geometry.coordinates;
  };
  const first = ring(40);
  expect(ring(40.0000001)).toBe(first);
  for (let i = 1; i <= 256; i += 1) ring(40 + i / 100);
  expect(ring(40)).not.toBe(first);
});

test('draws fields from the zoom at which the smallest one is large enough', () => {
  expect(areaSignsMinZoom([])).toBe(24);
  expect(areaSignsMinZoom([area({ radiusM: -1 })])).toBe(24);
  const small = areaSignsMinZoom([area({ radiusM: 50 })]);
  expect(areaSignsMinZoom([area({ radiusM: 400 }), area({ radiusM: 50 })])).toBe(small);
});
