import type { PouchAnswer, PouchStack, PouchSummary } from '@/contract/pouch';
import { nextStoneReadMs } from './pouchQuery';
import {
  firstReadyStack,
  pinStackOrder,
  pouchFabBadge,
  pouchMainKey,
  pouchStudyItems,
  pouchStudyOrder,
  studyStackInk,
} from './studyOrder';

const stack = (cardId: string, count = 1, ready = false, need: number | null = 2) =>
  ({ cardId, count, ready, need }) as PouchStack;
const keys = (...args: Parameters<typeof pouchStudyItems>) =>
  pouchStudyItems(...args).map(({ key }) => key);
const ids = (stacks: PouchStack[]) => stacks.map(({ cardId }) => cardId);

const mixed = [
  stack('a', 1),
  stack('done', 5, true, null),
  stack('b', 3),
  stack('c', 3),
  stack('d', 2, true),
];

test('lists ready stacks first, then the fullest, and collapses complete ones', () => {
  expect(keys(mixed, false, null)).toEqual([
    'stack-d',
    'stack-b',
    'stack-c',
    'stack-a',
    'full-row',
  ]);
  expect(keys(mixed, true, null).slice(-2)).toEqual(['full-row', 'full-done']);
  expect(keys(null, true, ['a'])).toEqual(['skeleton-0', 'skeleton-1', 'skeleton-2']);
  expect(keys([], true, ['a'])).toEqual(['empty']);
});

test.each([
  [
    ['c', 'a'],
    ['c', 'b', 'a'],
  ],
  [['x'], ['a', 'b', 'c']],
  [null, ['a', 'b', 'c']],
])('keeps the previous order %j', (pins, order) => {
  expect(ids(pinStackOrder([stack('a'), stack('b'), stack('c')], pins))).toEqual(order);
});

test('moves a stack up when it becomes ready, and keeps the order of the others', () => {
  const pins = pouchStudyOrder(mixed, null);
  const later = [stack('a', 9), stack('b', 1, true), stack('c', 1), stack('d', 2, true)];
  expect(pouchStudyOrder(later, pins)).toEqual(['d', 'b', 'c', 'a']);
});

test.each([
  ['retry', { stones: [{}], samples: mixed }, true],
  ['wait', null, false],
  ['openStone', { stones: [{}], samples: mixed }, false],
  ['study', { stones: [], samples: mixed }, false],
  ['toMap', { stones: [], samples: [stack('done', 5, true, null)] }, false],
  ['toMap', { stones: [] }, false],
])('uses the main button for: %s', (key, pouch, failed) => {
  expect(pouchMainKey(pouch as PouchAnswer | null, failed)).toBe(key);
});

test('never offers a complete study', () => {
  expect(firstReadyStack({ samples: [stack('done', 5, true, null)] })).toBeNull();
  expect(firstReadyStack({ samples: mixed })?.cardId).toBe('d');
});

test.each([
  [null, false, '0'],
  [{ count: 0, readyCount: 0 }, false, '0'],
  [{ count: 7, readyCount: 2 }, true, '9'],
  [{ count: 6, readyCount: 4 }, true, '9+'],
])('labels the badge for %j', (pouch, visible, label) => {
  expect(pouchFabBadge(pouch)).toMatchObject({ visible, label });
});

test('colours a stack only if its age is known', () => {
  const unknown = studyStackInk({ firstMa: null, lastMa: 10 });
  const known = studyStackInk({ firstMa: 66, lastMa: 68 });
  expect(studyStackInk({ firstMa: 68, lastMa: 66 })).toBe(known);
  expect(known).not.toBe(unknown);
  expect(studyStackInk({ firstMa: 0, lastMa: 0 })).toBe(unknown);
});

test.each([
  ['is due soon', { nextHomeStoneAt: '2026-05-02T08:00:10Z' }, 11_000],
  ['is late', { nextHomeStoneAt: '2026-05-02T07:00:00Z' }, 60_000],
  ['does not fit', { full: true, nextHomeStoneAt: '2026-05-02T08:00:10Z' }, false],
  ['has no due time', { nextHomeStoneAt: '' }, false],
])('schedules a refetch of the pouch if the next stone %s', (_, pouch, ms) => {
  const now = Date.parse('2026-05-02T08:00:00Z');
  expect(nextStoneReadMs({ full: false, ...pouch } as PouchSummary, now)).toBe(ms);
});
