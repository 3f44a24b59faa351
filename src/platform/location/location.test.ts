import { whereabouts } from '../testing/androidPhone';

import { location } from './location';

const minute = 60_000;
const day = 24 * 60 * minute;

beforeEach(() => {
  whereabouts.accuracy = 'full';
  jest.useFakeTimers({ now: Date.now() });
});
afterEach(() => {
  Object.assign(whereabouts, { indoors: false, clockAheadMs: 0 });
  jest.useRealTimers();
});

describe.each([
  ['right', 0],
  ['three minutes ahead', 3 * minute],
  ['a day ahead', day],
  ['an hour behind', -60 * minute],
])('with a device clock that is %s', (_clock, clockAheadMs) => {
  beforeEach(() => {
    whereabouts.clockAheadMs = clockAheadMs;
  });

  test('returns a fresh position', async () => {
    await expect(location.current()).resolves.toMatchObject({ lat: whereabouts.at.latitude });
    await expect(location.current('roughly')).resolves.toMatchObject({ accuracyM: 8 });
  });

  test('does not return a cached position as fresh, nor as recent after half an hour', async () => {
    await location.current();
    whereabouts.indoors = true;
    await expect(location.current()).rejects.toThrow();
    jest.advanceTimersByTime(30 * minute);
    await expect(location.current()).rejects.toThrow();
    expect(await location.lastKnown({ maxAgeMs: 2 * minute })).toBeNull();
  });
});

test('returns a recent cached position if it is accurate enough', async () => {
  await location.current();
  jest.advanceTimersByTime(minute);
  const maxAgeMs = 2 * minute;
  expect(await location.lastKnown({ maxAgeMs })).toMatchObject({ accuracyM: 8 });
  expect(await location.lastKnown({ maxAgeMs, requiredAccuracyM: 5 })).toBeNull();
});
