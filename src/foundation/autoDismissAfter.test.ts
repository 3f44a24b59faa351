import { accessibility } from '@/platform/accessibility/accessibility';
import { autoDismissAfter } from './autoDismissAfter';
import { isScreenReaderOn } from './screenReader';

jest.mock('./screenReader', () => ({ isScreenReaderOn: jest.fn(() => false) }));

const needs = jest.spyOn(accessibility, 'timeNeeded');

/** Returns after how many milliseconds `end` was called, or null if never. */
async function passesAt(needed: number, screenReader: boolean, offer: boolean) {
  needs.mockImplementation(async (ms) => Math.max(ms, needed));
  jest.mocked(isScreenReaderOn).mockReturnValue(screenReader);
  const start = Date.now();
  let at: number | null = null;
  autoDismissAfter(3000, () => (at = Date.now() - start), { offer });
  await jest.advanceTimersByTimeAsync(60_000);
  return at;
}

test.each([
  ['most players', 0, false, false, 3000],
  ['a player who needs ten seconds', 10_000, false, false, 10_000],
  ['a screen reader, if no response is expected', 0, true, false, 3000],
  ['a screen reader, if the player can respond', 0, true, true, null],
  ['a sighted player who can respond', 0, false, true, 3000],
])('waits long enough for %s', async (_who, needed, reader, offer, expected) => {
  jest.useFakeTimers();
  expect(await passesAt(needed, reader, offer)).toBe(expected);
});

test('does not call `end` after being cancelled, even if the phone reports a longer time later', async () => {
  jest.useFakeTimers();
  needs.mockImplementation(
    (ms) => new Promise((resolve) => setTimeout(() => resolve(ms * 3), 500)),
  );
  const end = jest.fn();
  autoDismissAfter(3000, end)?.();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(end).not.toHaveBeenCalled();
});
