import { kit, week } from '@/api/testing/records';
import type { NewbieGift, StarterKitItem } from '@/contract/guidance';
import { i18n } from '@/i18n/i18n';
import {
  cellKind,
  cellSeal,
  chipGlyph,
  giftRows,
  giftRowText,
  statusLine,
  weekScreenAge,
  weekScreenKm,
  weekScreenXp,
} from './newbieWeek';
import { kitItemTextId, kitNextItem, kitScreenDue } from './starterKit';

const t = i18n.t;
beforeAll(() => i18n.changeLanguage('en'));

const gift = (cell: number, kind: string, rest: Partial<NewbieGift> = {}): NewbieGift => ({
  cell,
  kind: kind as NewbieGift['kind'],
  state: 'ahead',
  ...rest,
});

test.each([
  ['no cell filled', 0, false, ['next', 'ahead', 'ahead'], [null, null, null]],
  [
    'one gift received and one waiting',
    2,
    false,
    ['filled', 'filled', 'next'],
    ['given', 'waiting', null],
  ],
  ['today already counted', 1, true, ['filled', 'nextCounted', 'ahead'], ['given', 'moon', null]],
  ['all cells filled', 3, true, ['filled', 'filled', 'filled'], ['given', 'waiting', null]],
] as const)('shows the cells of a week with %s', (_, filled, todayCounted, kinds, seals) => {
  const gifts = [
    gift(1, 'xp', { state: 'given' }),
    gift(2, 'signal', { state: 'waiting' }),
    gift(3, 'xp'),
  ];
  const days = week(filled, { cells: 3, todayCounted, gifts });
  expect([1, 2, 3].map((cell) => cellKind(cell, days, filled))).toEqual(kinds);
  expect([1, 2, 3].map((cell) => cellSeal(cell, days, filled))).toEqual(seals);
});

test('names the next gift, keeps the order of gifts on one day, and ends with a flag', () => {
  const gifts = [gift(5, 'weekScreen'), gift(3, 'balloon'), gift(3, 'xp'), gift(2, 'shinyNext')];
  expect(giftRows(week(1, { gifts })).map(({ kind }) => kind)).toEqual([
    'shinyNext',
    'balloon',
    'xp',
    'weekScreen',
  ]);
  const line = (filled: number, todayCounted: boolean) =>
    statusLine(t, week(filled, { gifts, todayCounted }));
  expect(line(0, false)).toBe('On another day: a shiny card');
  expect(line(1, false)).toBe('Today the next cell fills in. Inside: a shiny card');
  expect(line(2, true)).toBe('Today is counted. On another day: a gift');
  expect(line(5, true)).toBe('');
  expect(chipGlyph(week(5, { gifts }), 5)).toBe('ion:flag');
});

test.each<[NewbieGift, string]>([
  [gift(2, 'signal', { state: 'waiting' }), 'Looking for a spot for the signal'],
  [gift(4, 'xp', { xp: 100, state: 'waiting' }), 'Cell 4 — +100 XP'],
  [gift(4, 'xp', { xp: null }), 'Cell 4 — XP'],
  [gift(7, 'weekScreen', { xp: 200 }), 'Cell 7 — summary and +200 XP'],
  [gift(6, 'balloon', { state: 'waiting' }), 'Cell 6 — a gift'],
])('describes the gift %j as "%s"', (one, text) => {
  expect(giftRowText(t, one)).toBe(text);
});

test("formats the week's results in the player's language", () => {
  expect([weekScreenKm(1234.52, 'en'), weekScreenKm(6, 'ru'), weekScreenKm(null, 'en')]).toEqual([
    '1,234.5',
    '6,0',
    null,
  ]);
  expect([weekScreenAge(2.58, 'en'), weekScreenAge(382.4, 'en')]).toEqual(['2.6', '382']);
  expect(weekScreenXp(week(7, { gifts: [gift(7, 'weekScreen', { xp: 0 })] }))).toBeNull();
});

const item = (id: string, done: boolean, kind = 'firstCard') =>
  ({ id, kind, done }) as unknown as StarterKitItem;

test('returns the next goal that the server names, unless it is completed', () => {
  const items = [item('firstCard', true), item('openStone', false), item('pointScan', false)];
  expect(kitNextItem({ items, next: 'pointScan' })?.id).toBe('pointScan');
  expect(kitNextItem({ items, next: 'firstCard' })?.id).toBe('openStone');
  expect(kitNextItem({ items: [item('firstCard', true)], next: null })).toBeNull();
});

test('uses the texts of its kind for an unknown goal', () => {
  expect(kitItemTextId(item('fiveInAlbum', false, 'albumCells'))).toBe('threeInAlbum');
  expect(kitItemTextId(item('fly', false, 'flight'))).toBe('firstCard');
});

const home = { stateKnown: true, current: false, pendingSummary: false };
const closed = (screen: 'none' | 'show' | 'afterWalk') => kit(6, { status: 'closed', screen });

test.each([
  ['immediately', closed('show'), { ...home, stateKnown: false, current: true }, false, true],
  ['after the walk', closed('afterWalk'), home, false, true],
  ['not during a walk', closed('afterWalk'), { ...home, current: true }, false, false],
  [
    'not before the summary of a walk',
    closed('show'),
    { ...home, pendingSummary: true },
    false,
    false,
  ],
  ['not twice', closed('show'), home, true, false],
  ['not if the server has them marked as shown', closed('none'), home, false, false],
  ['not before the last goal is completed', kit(5, { screen: 'show' }), home, false, false],
])('celebrates the completed goals: %s', (_, goals, walk, shown, due) => {
  expect(kitScreenDue(goals, walk, shown)).toBe(due);
});
