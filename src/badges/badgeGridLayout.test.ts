import { badge } from '@/api/testing/records';
import { badgeHeadSpace, badgeRowPlaces, scrollToRow } from './badgeGridLayout';
import { badgeGridRows, rowIndexOf } from './badgeLists';

const rows = badgeGridRows(
  ['firstCard', 'reader', 'walker', 'loyalty', 'newGround', 'twelveMonths'].map((key) =>
    badge(key),
  ),
  3,
);

it.each([1, 1.3])(
  'begins the tiles where the album has its cells, with letters %f times as large',
  (scale) => {
    const [header, tiles] = badgeRowPlaces(rows, scale);
    expect(tiles?.offset).toBe(16 + 80 + 64);
    expect((header?.offset ?? 0) - badgeHeadSpace(rows, scale)).toBe(96);
  },
);

it.each([
  ['stays for a row in view', 'reader', { offset: 0, height: 500 }, null],
  ['comes down to the middle', 'newGround', { offset: 0, height: 300 }, 507],
  ['comes back up', 'reader', { offset: 600, height: 300 }, 97],
])('%s', (_, key, shown, top) => {
  const place = badgeRowPlaces(rows, 1)[rowIndexOf(rows, key)];
  expect(place && scrollToRow(place, shown, 1)).toBe(top);
});
