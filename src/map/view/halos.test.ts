import { buildPoiWaveFeatureCollection, readoutBreathForPoint, wavePhaseOffset01 } from './halos';

const plain = { locality: false, selected: false };

test.each([
  ['', 0.5043428998906165],
  ['abc', 0.10265976446680725],
])('takes the phase of "%s" from its 32-bit hash', (id, phase) => {
  expect(wavePhaseOffset01(id)).toBe(phase);
});

test('hashes the full code of a character outside ASCII', () => {
  let hash = 0x811c9dc5 ^ 0x0416;
  hash = Math.imul(hash, 0x01000193) >>> 0;
  expect(wavePhaseOffset01('\u0416')).toBe(hash / 2 ** 32);
});

test('expands a halo from the edge of its sign, fades it out and starts again', () => {
  // The times at which the pulse of "abc" starts, and just before it ends.
  const start = (1 - wavePhaseOffset01('abc')) * 5200;
  expect(readoutBreathForPoint('abc', start, plain)).toEqual({
    haloR: expect.closeTo(23, 5),
    haloOp: expect.closeTo(0.18, 5),
  });
  expect(readoutBreathForPoint('abc', start - 0.01, plain)).toEqual({
    haloR: expect.closeTo(38, 5),
    haloOp: expect.closeTo(0.04, 5),
  });
});

test.each([
  [plain, 30.5],
  [{ locality: true, selected: false }, 34.5],
  [{ locality: false, selected: true }, 31.5],
])('stops half way with reduced motion: %j', (sign, haloR) => {
  const halo = readoutBreathForPoint('any', 12345, sign, 0.5);
  expect(halo).toEqual({ haloR, haloOp: expect.closeTo(0.11, 10) });
});

test('draws halos only around unread points with a valid position', () => {
  const item = {
    id: 'a',
    lng: 1,
    lat: 2,
    ink: '#fff',
    readState: 'NOT_STARTED',
    ...plain,
  } as const;
  const { features } = buildPoiWaveFeatureCollection(
    [
      { ...item, id: 'open', readState: 'OPEN' },
      { ...item, id: 'lost', lat: Number.NaN },
      { ...item, lng: '1', lat: '2.5' },
    ],
    0,
  );
  expect(features).toMatchObject([
    { properties: { id: 'a' }, geometry: { coordinates: [1, 2.5] } },
  ]);
});
