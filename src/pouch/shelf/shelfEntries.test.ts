import type { StoneJunk, StoneMineral, StoneShelf } from '@/contract/pouch';
import { i18n } from '@/i18n/i18n';
import { entryOfItem, shelfEntries } from './shelfEntries';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const t = i18n.getFixedT('en');
const name = { en: 'Name', ru: 'Имя' };
const shelf = (id: string, caption: string, found: number, total: number): StoneShelf => ({
  id,
  caption,
  name: { en: id, ru: id },
  found,
  total,
  minerals: Array.from(
    { length: total },
    (_, place) =>
      ({ id: `${id}${place}`, name, found: place < found, studyLevel: 1 }) as StoneMineral,
  ),
});
const key: StoneJunk = { id: 'key', icon: 'no such icon', name, fact: name };
const glyphs = { mineral: 'diamond', junk: () => 'cube-outline' as const } as const;
const entries = (shelves: StoneShelf[], items: StoneJunk[] = []) =>
  shelfEntries(t, 'en', { shelves, junk: { found: items.length, items } }, glyphs);

test('lists shelves with content, four cells to a row, followed by junk items', () => {
  const list = entries(
    [shelf('any', 'anyRock', 1, 2), shelf('fire', 'typical', 2, 6), shelf('ice', 'typical', 0, 3)],
    [key],
  );
  expect(list.map((entry) => (entry.type === 'row' ? entry.cells.length : entry.title))).toEqual([
    'fire',
    4,
    2,
    'In almost any rock',
    2,
    'Odds and Ends',
    1,
  ]);
  expect(list[0]).toMatchObject({ count: '2 of 6', first: true });
  expect(list[5]).toMatchObject({ count: '1', first: false });
  expect(['fire1', 'fire2', 'key', undefined].map((id) => entryOfItem(list, id))).toEqual([
    1, -1, 6, -1,
  ]);
});

test('starts with the junk items if there is nothing else', () => {
  expect(entries([shelf('ice', 'typical', 0, 3)], [key])[0]).toMatchObject({ first: true });
  expect(entries([])).toEqual([]);
});
