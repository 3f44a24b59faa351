import { pointSweepFrame } from './pointSweep';

const player = { lat: 0, lng: 0 };
const sweep = { startedAt: 1000, latchedAt: null, targetLat: 0, targetLng: 0.001, radiusM: 40 };

test('restarts the sweep after each period', () => {
  const opacity = (now: number) =>
    pointSweepFrame(sweep, player, now)?.features[0]?.properties.opacity;
  expect(opacity(1000)).toBeCloseTo(1);
  expect(opacity(1450)).toBeCloseTo(0.5);
  expect(opacity(1900)).toBeCloseTo(1);
});

test.each([
  ['no scan', null, 1500, null],
  ['not begun', sweep, 900, 0],
  ['latched in the second period', { ...sweep, latchedAt: 2000 }, 2799, 1],
  ['that period is over', { ...sweep, latchedAt: 2000 }, 2800, null],
])('%s', (_, given, now, features) => {
  expect(pointSweepFrame(given, player, now)?.features.length ?? null).toBe(features);
});
