import { badge } from '@/api/testing/records';
import type { Badge } from '@/contract/badges';
import {
  badgeGridRows,
  badgesCount,
  badgesSeenData,
  badgesServerNew,
  nearestGoal,
  rowIndexOf,
} from './badgeLists';
import { badgesRise, badgesSnapshotOf } from './badgesShown';

const top = { grade: 3, nextThreshold: null };

test.each<[string, Badge[], string | undefined, boolean | undefined]>([
  [
    'no weather badge while another one is left',
    [badge('fog', { progress: 9 }), badge('reader')],
    'reader',
    false,
  ],
  [
    'the first of several equal ones',
    [badge('reader', { progress: 5 }), badge('walker', { progress: 5 })],
    'reader',
    false,
  ],
  [
    'the highest grade if all others are complete',
    [badge('snow', { grade: 1 }), badge('reader', top), badge('walker', top)],
    'reader',
    true,
  ],
  ['none if all badges are secret', [badge('hidden-1', { hidden: true })], undefined, undefined],
])('picks the next goal: %s', (_, badges, key, allDone) => {
  const goal = nearestGoal(badges);
  expect([goal?.badge.key, goal?.allDone]).toEqual([key, allDone]);
});

test('counts secret badges in the total, and ignores retired ones', () => {
  const earned = ['a', 'b', 'c'].map((key) => badge(key, { grade: 1 }));
  const rest = [badge('d'), badge('e'), badge('f', { grade: 1, hidden: true }), badge('streak')];
  expect(badgesCount([...earned, ...rest])).toEqual({ x: 3, y: 6 });
});

test('starts a new row for each section', () => {
  const badges = [...'abcdefg'].map((key) => badge(key));
  const rows = badgeGridRows([badge('summit'), ...badges], 3);
  expect(rows.map((row) => (row.kind === 'header' ? row.section : [row.key, row.first]))).toEqual([
    'start',
    ['a|b|c', true],
    ['d|e|f', false],
    ['g', false],
    'places',
    ['summit', true],
  ]);
  expect([rowIndexOf(rows, 'e'), rowIndexOf(rows, 'none')]).toEqual([2, -1]);
});

test('clears only the `isNew` flag of seen badges', () => {
  const fresh = badge('fog', { isNew: true });
  const old = badge('snow');
  expect(badgesServerNew([fresh, old, badge('x', { isNew: true, hidden: true })])).toEqual(
    new Set(['fog']),
  );
  const seen = badgesSeenData({ badges: [fresh, old] });
  expect(seen.badges[0]?.isNew).toBe(false);
  expect(seen.badges[1]).toBe(old);
  expect(badgesSeenData(seen)).toBe(seen);
});

test('animates a badge from the state in which it was last shown', () => {
  const before = badgesSnapshotOf([badge('fog', { grade: 1, progress: 30, nextThreshold: 50 })], 5);
  const now = [badge('fog', { grade: 2 }), badge('snow', { grade: 1 }), badge('reader')];
  expect(badgesRise(before, now)).toEqual(
    new Map([
      ['fog', { grade: 1, pos: 1.5 }],
      ['snow', { grade: 0, pos: 0 }],
    ]),
  );
  expect(badgesRise(before, [badge('fog', { grade: 1 })])).toBeNull();
  expect(badgesRise(undefined, now)).toBeNull();
});
