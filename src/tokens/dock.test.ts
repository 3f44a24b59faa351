import {
  findBottomInset,
  findPosterWidth,
  mapDockLayout,
  mapHudLayout,
  mapHudTaskLeft,
  mapScreenFabBottom,
} from './dock';
import { sweepFooterField, sweepFooterHeight } from './sweep';

it('stacks the dock and the head-up display without overlaps', () => {
  expect(mapDockLayout(0)).toEqual({
    tabBarBottom: 12,
    tabBarTop: 76,
    attributionBottom: 80,
    keyBottom: 101,
    keyTop: 171,
    hintBottom: 179,
    locateBottom: 183,
    compassBottom: 239,
    cameraBottom: 187,
    sceneBottom: 92,
  });
  expect(mapDockLayout(11)).toEqual(mapDockLayout(0));
  expect(mapDockLayout(30).compassBottom).toBe(239 + 18);
  expect(mapHudLayout(0)).toEqual({
    row1Top: 4,
    row2Top: 76,
    row2Bottom: 112,
    belowRow2: 120,
    cameraTop: 128,
  });
  expect([mapHudTaskLeft(false), mapHudTaskLeft(true)]).toEqual([84, 120]);
  expect([0, 1, 2].map(mapScreenFabBottom)).toEqual([12, 72, 132]);
});

it.each([
  [360, 800, 290],
  [320, 640, 243],
  [300, 900, 230],
])('fits the poster of a find into %i x %i', (width, height, expected) => {
  expect(findPosterWidth({ width, height }, { top: 0, bottom: 0 })).toBe(expected);
});

it('keeps a find above the bottom inset', () => {
  expect([0, 15, 40].map(findBottomInset)).toEqual([24, 24, 48]);
});

it.each([
  [40, 142],
  [434, 142],
  [435, 106],
])('gives the footer of a sweep that is %i wide a height of %i', (sweepWidth, height) => {
  expect(sweepFooterHeight(sweepFooterField(sweepWidth))).toBe(height);
});
