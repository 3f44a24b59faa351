import type { PaleoDrift } from '@/contract/mapPoints';
import { oneSignificantKm, sweepDriftLabel } from './sweepDriftLabel';

const drift = (km: number, rest: Partial<PaleoDrift> = {}): PaleoDrift => ({
  distanceM: km * 1000,
  direction: 'NE',
  deepTime: false,
  extrapolated: false,
  ...rest,
});
const rough = { extrapolated: true };

it.each([
  ['none', null, null],
  ['too short to show', drift(99.9), ['unmoved', null, null, null]],
  ['invalid', drift(Number.NaN), ['unmoved', null, null, null]],
  ['just long enough', drift(100), ['value', 100, null, 'paleoDir.NE']],
  ['due north', drift(2345, { direction: 'N' }), ['value', 2000, null, 'paleoDir.N']],
  ['rough, below 1000 km', drift(999, rough), ['magnitude', null, 'hundreds', 'paleoDir.NE']],
  ['rough, below 10000 km', drift(1000, rough), ['magnitude', null, 'thousands', 'paleoDir.NE']],
  [
    'deep time',
    drift(12_000, { deepTime: true }),
    ['magnitude', null, 'manyThousands', 'paleoDir.NE'],
  ],
])('a drift that is %s', (_name, given, expected) => {
  const label = sweepDriftLabel(given);
  const { key, distanceKm, magnitudeKey, directionKey } = label ?? {};
  const magnitude = magnitudeKey?.split('scan.sweep.drift.km.')[1] ?? null;
  expect(label && [key?.split('.').at(-1), distanceKm, magnitude, directionKey]).toEqual(expected);
});

it('rounds kilometres to one digit', () => {
  const exact = [149, 150, 760, 950, 1000, 2345, 0, -5, 0.04];
  expect(exact.map(oneSignificantKm)).toEqual([100, 200, 800, 1000, 1000, 2000, 0, 0, 0.04]);
});
