import { monotonicNow } from './clock';

const minute = 60_000;

test.each([
  ['the device clock is not changed', 0, minute],
  ['the device clock is set back', -60 * minute, minute],
  ['the phone also sleeps for five minutes', 5 * minute, 6 * minute],
])('includes sleep but no change of the device clock: %s', (_, leap, passed) => {
  jest.useFakeTimers();
  const from = monotonicNow();
  jest.advanceTimersByTime(minute);
  jest.setSystemTime(Date.now() + leap);
  expect(monotonicNow() - from).toBeCloseTo(passed, -1);
  jest.useRealTimers();
});
