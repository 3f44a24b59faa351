import { steadyNow } from './clock';

const minute = 60_000;

test.each([
  ['nothing is done to the date', 0, minute],
  ['the date is set back', -60 * minute, minute],
  ['the phone sleeps, and its running clock stands still', 5 * minute, 6 * minute],
])('a minute later, when %s', (_, leap, passed) => {
  jest.useFakeTimers();
  const from = steadyNow();
  jest.advanceTimersByTime(minute);
  jest.setSystemTime(Date.now() + leap);
  expect(steadyNow() - from).toBeCloseTo(passed, -1);
  jest.useRealTimers();
});
