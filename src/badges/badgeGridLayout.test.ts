import { badge } from '@/api/testing/records';
import { badgeHeadSpace, badgeRowPlaces, scrollToRow } from './badgeGridLayout';
import { badgeGridRows, rowIndexOf } from './badgeLists';

const rows = badgeGridRows(
  ['firstCard', 'reader', 'walker', 'loyalty', 'newGround', 'twelveMonths'].map((key) =>
    badge(key),
  ),
  3,
);

it.each([1, 1.3])('aligns the tiles with the album cells at a font scale of %f', (scale) => {
  const [header, tiles] = badgeRowPlaces(rows, scale);
  expect(tiles?.offset).toBe(16 + 80 + 64);
  expect((header?.offset ?? 0) - badgeHeadSpace(rows, scale)).toBe(96);
});

it.each([
  ['does not scroll to a visible row', 'reader', { offset: 0, height: 500 }, null],
  ['scrolls down to centre a row', 'newGround', { offset: 0, height: 300 }, 507],
  ['scrolls back up', 'reader', { offset: 600, height: 300 }, 97],
])('%s', (_, key, shown, top) => {
  const place = badgeRowPlaces(rows, 1)[rowIndexOf(rows, key)];
  expect(place && scrollToRow(place, shown, 1)).toBe(top);
});
