import { scanner } from '@/api/testing/records';
import type { WalkPathPoint } from '@/contract/walks';
import { creatureCells } from './creatureCells';
import { summaryTimes } from './summaryTimes';
import { walkPathDots } from './walkPath';
import { walkXpProgress } from './walkXpProgress';

const gained = (...cells: number[]) => cells.map((count) => ({ xBefore: 2, x: 2 + count }));

test.each([
  ['nothing', []],
  ['five cells', [5]],
  ['thirty cells', [20, 10]],
])('presents a walk that filled %s part by part, in no more than four seconds', (_, cells) => {
  const { fills, xpAt, kitAt, endAt } = summaryTimes(gained(...cells));
  const parts = fills.flatMap(({ startMs, stepMs }, index) => [
    startMs,
    startMs + stepMs * cells[index]!,
  ]);
  const moments = [0, ...parts, xpAt, kitAt, endAt];
  expect(moments).toEqual(moments.toSorted((one, other) => one - other));
  expect(new Set([xpAt, kitAt, endAt]).size).toBe(3);
  expect(endAt).toBeLessThanOrEqual(4000);
});

test('does not show a third album, and reserves no time for it', () => {
  expect(summaryTimes(gained(1, 0, 9))).toEqual(summaryTimes(gained(1, 0)));
});

test('fills the second album after the first one', () => {
  const [first, second] = summaryTimes(gained(3, 2)).fills;
  expect(first).toMatchObject({ fromX: 2, stepMs: expect.any(Number) });
  expect(second).toEqual({ ...first, startMs: first!.startMs + 3 * first!.stepMs });
});

test.each([
  [6, 300, { shown: 6, more: 0 }],
  [9, 300, { shown: 5, more: 4 }],
  [1, 20, { shown: 1, more: 0 }],
  [2, 20, { shown: 0, more: 2 }],
])('fits %i creatures into a row of %i', (count, width, cells) => {
  expect(creatureCells(count, width, 40, 8)).toEqual(cells);
});

test.each([
  ['on the same level', scanner(60), { from: 0.4, to: 0.6 }],
  ['into a new level', scanner(60), { from: 0, to: 0.6 }, 0],
  ['at the top level', scanner(60, { nextLevelXp: null }), { from: 1, to: 1 }],
  ['of a scanner that has not loaded', null, { from: 0, to: 0 }],
])('moves the bar %s', (_, state, bar, levelBefore = 1) => {
  expect(walkXpProgress(state, { gained: 20, level: 1, levelBefore })).toEqual(bar);
});

const at = (lat: number, lng: number): WalkPathPoint => ({ lat, lng, at: '', epoch: null });
const frame = { width: 300, height: 96, pad: 16, minSpanM: 150 };

test('keeps the shape of a route far north, and across the 180th meridian', () => {
  const metre = 1 / 111_320;
  const [west, east, north] = walkPathDots(
    [at(60, 180 - 200 * metre), at(60, -180 + 200 * metre), at(60 + 200 * metre, 180)],
    frame,
  );
  const across = east!.x - west!.x;
  expect(across).toBeGreaterThan(60);
  expect(west!.y - north!.y).toBeCloseTo(across, 0);
});

test('does not enlarge a very short walk', () => {
  const dots = walkPathDots([at(50, 8), at(50.0001, 8)], frame);
  expect(dots[0]!.y - dots[1]!.y).toBeLessThan(6);
});
