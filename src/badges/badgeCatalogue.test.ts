import { badge } from '@/api/testing/records';
import type { Badge } from '@/contract/badges';
import {
  badgeProgressReadout,
  badgeSections,
  earnedGrades,
  hasModelSource,
  isHiddenBadge,
  romanGrade,
} from './badgeCatalogue';

const secret = (key: string) => badge(key, { hidden: true });
const layout = (badges: Badge[]) =>
  badgeSections(badges).map(({ id, items }) => [id, items.map(({ key }) => key)]);

test('groups badges into sections, in the order of the server', () => {
  expect(
    layout([
      badge('minerals'),
      badge('snow'),
      badge('madeUpLater'),
      badge('streak', { grade: 2 }),
      secret('hidden-13'),
      secret('hidden-12'),
      badge('summit'),
      badge('fog'),
      badge('reader'),
    ]),
  ).toEqual([
    [null, ['madeUpLater', 'reader']],
    ['places', ['summit']],
    ['realWorld', ['snow', 'hidden-12', 'fog']],
    ['stones', ['minerals', 'hidden-13']],
  ]);
});

test('puts secret badges into one section if there are no others', () => {
  expect(layout([secret('hidden'), secret('hidden-1'), badge('cleanRead')])).toEqual([
    [null, ['hidden', 'hidden-1']],
  ]);
  expect(layout([badge('longPause')])).toEqual([]);
});

test('hides a badge only if `hidden` is exactly true', () => {
  const sent = (hidden: unknown) => isHiddenBadge({ ...badge('fog'), hidden } as Badge);
  expect([true, 'true', 1, undefined].map(sent)).toEqual([true, false, false, false]);
});

test('credits a model for real-world badges and dry beds', () => {
  expect(['aurora', 'dryBed', 'hidden-10', 'summit'].map(hasModelSource)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

test.each([
  [1, 'I'],
  [2.7, 'II'],
  [10, 'X'],
  [0, '0'],
  [12, '12'],
  [-1, '-1'],
])('formats grade %p as %p', (grade, text) => expect(romanGrade(grade)).toBe(text));

test('does not count the grades of secret and retired badges', () => {
  const badges = [
    badge('fog', { grade: 2 }),
    badge('snow'),
    badge('frost', { grade: -1 }),
    badge('hidden-1', { grade: 1, hidden: true }),
    badge('streak', { grade: 5 }),
  ];
  expect(earnedGrades(badges)).toBe(2);
  expect(earnedGrades(undefined)).toBeNull();
});

test.each([
  ['km', 4.996, 5, 'en', '4.9', '5'],
  ['km', 3.456, 7.5, 'ru', '3,4', '7,5'],
  ['km', 0, 10, 'en', '0.0', '10'],
  ['km', 1234.56, 2000, 'en', '1,234.5', '2,000'],
  [undefined, 999.9, 1000, 'en', '999', '1,000'],
])(
  'formats progress in %p: %p of %p in %s',
  (unit, progress, nextThreshold, lang, current, target) => {
    expect(badgeProgressReadout(badge('walker', { unit, progress, nextThreshold }), lang)).toEqual({
      current,
      target,
    });
  },
);

test('has no progress at the top grade', () => {
  expect(badgeProgressReadout(badge('fog', { nextThreshold: null }), 'en')).toBeNull();
  expect(badgeProgressReadout(badge('fog', { nextThreshold: undefined }), 'en')).toBeNull();
});
