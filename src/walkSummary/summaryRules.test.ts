import { scanner } from '@/api/testing/records';
import type { WalkPathPoint } from '@/contract/walks';
import { creatureCells } from './creatureCells';
import { summaryTimes } from './summaryTimes';
import { walkPathDots } from './walkPath';
import { walkXpProgress } from './walkXpProgress';

const gained = (...cells: number[]) => cells.map((count) => ({ xBefore: 2, x: 2 + count }));

test.each([
  ['nothing', [], { xpAt: 780, endAt: 1560 }],
  ['five cells', gained(5), { xpAt: 1580, endAt: 2360 }],
  ['thirty cells, in no more than four seconds', gained(20, 10), { xpAt: 3180, endAt: 3960 }],
  ['a third album, which is not shown', gained(1, 0, 9), { xpAt: 940, endAt: 1720 }],
])('a walk that filled %s', (_, albums, times) => {
  expect(summaryTimes(albums)).toMatchObject(times);
});

test('the second album fills when the first is done', () => {
  expect(summaryTimes(gained(3, 2)).fills).toEqual([
    { fromX: 2, startMs: 600, stepMs: 160 },
    { fromX: 2, startMs: 1080, stepMs: 160 },
  ]);
});

test.each([
  [6, 300, { shown: 6, more: 0 }],
  [9, 300, { shown: 5, more: 4 }],
  [1, 20, { shown: 1, more: 0 }],
  [2, 20, { shown: 0, more: 2 }],
])('%i creatures in a row of %i', (count, width, cells) => {
  expect(creatureCells(count, width, 40, 8)).toEqual(cells);
});

test.each([
  ['on the same level', scanner(60), { from: 0.4, to: 0.6 }],
  ['into a new level', scanner(60), { from: 0, to: 0.6 }, 0],
  ['at the top level', scanner(60, { nextLevelXp: null }), { from: 1, to: 1 }],
  ['of a scanner not known yet', null, { from: 0, to: 0 }],
])('the bar %s', (_, state, bar, levelBefore = 1) => {
  expect(walkXpProgress(state, { gained: 20, level: 1, levelBefore })).toEqual(bar);
});

const at = (lat: number, lng: number): WalkPathPoint => ({ lat, lng, at: '', epoch: null });
const frame = { width: 300, height: 96, pad: 16, minSpanM: 150 };

test('a route keeps its shape far north, and across the 180th meridian', () => {
  const metre = 1 / 111_320;
  const [west, east, north] = walkPathDots(
    [at(60, 180 - 200 * metre), at(60, -180 + 200 * metre), at(60 + 200 * metre, 180)],
    frame,
  );
  const across = east!.x - west!.x;
  expect(across).toBeGreaterThan(60);
  expect(west!.y - north!.y).toBeCloseTo(across, 0);
});

test('a few steps are not blown up', () => {
  const dots = walkPathDots([at(50, 8), at(50.0001, 8)], frame);
  expect(dots[0]!.y - dots[1]!.y).toBeLessThan(6);
});
