import { act, renderHook } from '@testing-library/react-native';
import type { HostInstance } from 'react-native';
import { useAutoScrollPosition } from './useAutoScrollPosition';

type Place = { y: number; height: number };
const asView = (place: Place) => place as unknown as HostInstance;
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/**
 * A poster below a headline of 60 px, with a row and a last line at the bottom, in a viewport of
 * 430 px.
 */
const row = asView({ y: 400, height: 56 });
const lastLine = asView({ y: 470, height: 18 });

async function renderAutoScroll() {
  let y = 0;
  const { result } = await renderHook(() =>
    useAutoScrollPosition({
      moveTo: (to) => {
        y = to;
      },
      placeOf: async (view) => view as unknown as Place,
    }),
  );
  const autoScroll = result.current;
  autoScroll.resize({ view: 430, content: 504 });
  autoScroll.readHead({ roomPx: 14, endPx: 56 }, 1400);
  return { autoScroll, offset: () => Math.round(y) };
}

beforeEach(() => jest.useFakeTimers());

test('waits until the headline has been read, and scrolls back from the last line', async () => {
  const { autoScroll, offset } = await renderAutoScroll();
  void autoScroll.show(row, 180, false);
  await pass(1300);
  expect(offset()).toBe(0);
  await pass(400);
  const rest = offset();
  // The row is visible, and so is everything below the headline.
  expect(rest).toBeGreaterThanOrEqual(400 + 56 - 430);
  expect(rest).toBeLessThanOrEqual(56);

  void autoScroll.show(lastLine, 180, true);
  await pass(300);
  expect(offset()).toBeGreaterThan(rest);
  await pass(2000);
  expect(offset()).toBeGreaterThan(rest);
  await pass(1000);
  expect(offset()).toBe(rest);
});

test('stops scrolling after the player has scrolled', async () => {
  const { autoScroll, offset } = await renderAutoScroll();
  await pass(1500);
  void autoScroll.show(lastLine, 180, true);
  await pass(300);
  const shown = offset();
  autoScroll.touch();
  autoScroll.scrolled(shown - 20);
  autoScroll.letGo();
  void autoScroll.show(row, 180, false);
  await pass(5000);
  expect(offset()).toBe(shown);
});

test('continues after a tap, although the phone reports its last steps late', async () => {
  const { autoScroll, offset } = await renderAutoScroll();
  await pass(1500);
  void autoScroll.show(row, 180, false);
  await pass(50);
  const before = offset();
  await pass(50);
  autoScroll.touch();
  autoScroll.scrolled(before);
  autoScroll.scrolled(offset());
  autoScroll.letGo();
  void autoScroll.show(lastLine, 180, true);
  await pass(300);
  expect(offset()).toBeGreaterThanOrEqual(470 + 18 - 430);
});

test('does not jerk back when the next part appears, although the phone reports its steps late', async () => {
  const { autoScroll, offset } = await renderAutoScroll();
  await pass(1500);
  void autoScroll.show(row, 180, false);
  await pass(50);
  const before = offset();
  await pass(50);
  const now = offset();
  autoScroll.scrolled(before);
  void autoScroll.show(lastLine, 180, true);
  await pass(0);
  expect(offset()).toBeGreaterThanOrEqual(now);
});
