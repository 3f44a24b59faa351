import { BADGE_CONTEXTS, lensGeometry } from './lensGeometry';

test.each([
  ['sheet', 83, 44, 41.5, 40.75, 29, 66, 5, [7.5, 13.5, 19.5], [11, 26.86, 40.28, 56.14]],
  ['tile', 68, 36, 34, 33.25, 23, 54, 4, [6.75, 11.75, 16.75], [9, 22, 33, 46]],
  ['event', 45, 24, 22.5, 21.75, 13, 33, 3.5, [5.25, 9.75, 14.25], [6, 14.58, 21.84, 30.42]],
  ['mini', 30, 16, 15, 14.25, 8.5, 21, 2.5, [3.75, 6.75, 9.75], [4, 9.72, 14.56, 20.28]],
] as const)(
  'calculates the lens for a %s',
  (context, C, cx, cy, dashR, left, top, barY, bars, strata) => {
    const lens = lensGeometry(context);
    expect(lens).toMatchObject({ C, cx, cy, dashR });
    expect(lens.tag).toMatchObject({ left, top, barY });
    expect(lens.tag.bars[3]).toEqual(bars);
    expect(lens.strata.map(({ y }) => y)).toEqual(strata);
  },
);

test('calculates sparkle, gloss and tag for a sheet', () => {
  const { sparkle, gloss, tag } = lensGeometry('sheet');
  expect(sparkle.path).toBe(
    'M 74.8 0.88 L 77.6 10.4 L 87.12 13.2 L 77.6 16 L 74.8 25.52 L 72 16 L 62.48 13.2 L 72 10.4 Z',
  );
  expect(gloss).toEqual({
    cx: 33.02,
    cy: 25.64,
    rx: 9.76,
    ry: 5.49,
    transform: 'rotate(-30 33.02 25.64)',
  });
  expect(tag.pill).toMatchObject({ x: 0.75, width: 28.5, height: 20.5, r: 10.25 });
});

test('extends every band to the bottom of the glass', () => {
  for (const context of BADGE_CONTEXTS) {
    const { strata, cy, G } = lensGeometry(context);
    for (const { y, height } of strata) expect(y + height).toBeCloseTo(cy + G / 2, 2);
  }
});
