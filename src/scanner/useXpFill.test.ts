import { xpFillLegs } from './useXpFill';

const at = (level: number | null, value: number) => ({ level, value });

test.each([
  ['nothing new', at(3, 0.5), at(3, 0.5), []],
  ['more experience', at(3, 0.5), at(3, 0.9), [[0.9, 600]]],
  [
    'a level gained',
    at(3, 0.8),
    at(4, 0.3),
    [
      [1, 240],
      [0, 0],
      [0.3, 360],
    ],
  ],
  [
    'two levels at once, to the same position',
    at(3, 0.5),
    at(5, 0.5),
    [
      [1, 300],
      [0, 0],
      [0.5, 300],
    ],
  ],
  ['a lower level', at(5, 0.2), at(1, 0.7), [[0.7, 600]]],
  ['the level is gone', at(3, 0.5), at(null, 0), [[0, 600]]],
])('animates the bar after %s', (_, before, now, legs) => {
  expect(xpFillLegs(before, now, false).map(({ to, ms }) => [to, ms])).toEqual(legs);
  const jump = legs.length > 0 ? [{ to: now.value, ms: 0 }] : [];
  expect(xpFillLegs(before, now, true)).toEqual(jump);
});
