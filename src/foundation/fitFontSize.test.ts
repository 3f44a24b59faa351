import {
  longestWord,
  nextFitFontSize,
  nextWrapFontSize,
  wrapLineBudget,
  wrappedShare,
} from './fitFontSize';

it.each([
  [{ measured: 200 }, 14.4],
  [{ measured: 160 }, 50 / 3],
  [{ measured: 150.1 }, 53 / 3],
  [{ measured: 150 }, null],
  [{ measured: 200, current: 14.4 }, null],
  [{ measured: 200, budget: 0 }, null],
])('returns the next size of a single line for %j', (fields, size) => {
  const step = { current: 18, floor: 14.4, budget: 150, pixelRatio: 3, ...fields };
  expect(nextFitFontSize(step)).toEqual(size && expect.closeTo(size, 6));
});

it.each([
  [{ lines: 3 }, 15],
  [{ wordWidth: 200 }, 8],
  [{ wordWidth: 101, lines: 3 }, 15],
  [{}, null],
  [{ lines: 3, current: 8 }, null],
  [{ wordWidth: 0 }, null],
])('returns the next size of a wrapped text for %j', (fields, size) => {
  const text = { wordWidth: 90, lines: 2, maxLines: 2 };
  const step = { current: 16, floor: 8, budget: 100, pixelRatio: 2, ...text, ...fields };
  expect(nextWrapFontSize(step)).toBe(size);
});

it('counts the lines that fit, and finds the longest unbreakable word', () => {
  expect([44, 43.99999, 43.9, 10, 0].map((height) => wrapLineBudget(height, 22, 3))).toEqual([
    2, 2, 1, 1, 3,
  ]);
  expect(longestWord('a north-east wind')).toBe('north-');
});

it.each([
  ['fits on two lines as it is', 'Gift from Amber Heron', 170, 1],
  ['has a word that is too long', 'Gift from Parapachydiscusseppen', 310, 0.44],
  ['breaks badly', 'aaaaaaaa bbbbbbbbbb cccccccc', 280, 0.49],
])('estimates the font size of a text that %s', (_, words, measured, share) => {
  expect(wrappedShare({ words, measured, budget: 100, maxLines: 2 })).toBeCloseTo(share, 1);
});
