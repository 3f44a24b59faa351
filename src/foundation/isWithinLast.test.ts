import { isWithinLast } from './isWithinLast';

test('does not count a timestamp in the future as recent', () => {
  expect([999, 1000, 1500, 1501].map((now) => isWithinLast(500, 1000, now))).toEqual([
    false,
    true,
    false,
    false,
  ]);
});
