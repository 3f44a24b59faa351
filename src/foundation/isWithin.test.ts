import { isWithin } from './isWithin';

test('a moment that the date has left behind again is no recent one', () => {
  expect([999, 1000, 1500, 1501].map((now) => isWithin(500, 1000, now))).toEqual([
    false,
    true,
    false,
    false,
  ]);
});
