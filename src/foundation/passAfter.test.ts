import { accessibility } from '@/platform/accessibility/accessibility';
import { passAfter } from './passAfter';
import { isScreenReaderOn } from './screenReader';

jest.mock('./screenReader', () => ({ isScreenReaderOn: jest.fn(() => false) }));

const needs = jest.spyOn(accessibility, 'timeNeeded');

/** When it has passed, in milliseconds; null when it never does. */
async function passesAt(needed: number, screenReader: boolean, offer: boolean) {
  needs.mockImplementation(async (ms) => Math.max(ms, needed));
  jest.mocked(isScreenReaderOn).mockReturnValue(screenReader);
  const start = Date.now();
  let at: number | null = null;
  passAfter(3000, () => (at = Date.now() - start), { offer });
  await jest.advanceTimersByTimeAsync(60_000);
  return at;
}

test.each([
  ['most players', 0, false, false, 3000],
  ['a player who needs ten seconds', 10_000, false, false, 10_000],
  ['a player who hears it, and has nothing to answer', 0, true, false, 3000],
  ['a player who hears an offer', 0, true, true, null],
  ['a player who sees an offer', 0, false, true, 3000],
])('what passes stays long enough for %s', async (_who, needed, reader, offer, expected) => {
  jest.useFakeTimers();
  expect(await passesAt(needed, reader, offer)).toBe(expected);
});

test('what is taken off before its time stays off, however late the phone answers', async () => {
  jest.useFakeTimers();
  needs.mockImplementation(
    (ms) => new Promise((resolve) => setTimeout(() => resolve(ms * 3), 500)),
  );
  const end = jest.fn();
  passAfter(3000, end)?.();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(end).not.toHaveBeenCalled();
});
