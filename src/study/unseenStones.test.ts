import type { PouchStone, StoneCollectionAnswer, StoneMineral } from '@/contract/pouch';
import { collectionAsSeen, pouchWithUnseenStones, type UnseenStone } from './unseenStones';

const stoneOf = (id: string) => ({ id, createdAt: `2026-05-0${id}T08:00:00Z` }) as PouchStone;
const summary = { cap: 6, full: true, nextHomeStoneAt: '2026-05-09T08:00:00Z' };
const mineral = (id: string) => ({ id, found: true }) as StoneMineral;

/** The server has opened this stone, but the player has not seen the new mineral in it. */
const opened = {
  stoneId: '1',
  stone: stoneOf('1'),
  answer: { result: { kind: 'mineral', isNew: true, mineral: mineral('opal') } },
} as UnseenStone;

test('shows a pouch as full if the player has not seen what was in one of its stones', () => {
  const stones = ['2', '3', '4', '5', '6'].map(stoneOf);
  const pouch = { ...summary, full: false, count: 5, stones, here: null, readyCount: 0 };
  expect(pouchWithUnseenStones(pouch, [opened])).toMatchObject({ count: 6, full: true });
});

test('keeps a stone in the pouch, and its mineral out of the collection, until the player has seen the mineral', () => {
  const stones = ['2', '3', '4', '5', '6', '7'].map(stoneOf);
  const pouch = pouchWithUnseenStones({ ...summary, count: 6, stones, here: null, readyCount: 0 }, [
    opened,
  ]);
  expect(pouch.stones[0]?.id).toBe('1');
  expect(pouch.count).toBe(pouch.cap);

  const collection = {
    pouch: { ...summary, count: 3 },
    mineralsFound: 2,
    shelves: [{ id: 'a', found: 2, total: 5, minerals: [mineral('opal'), mineral('jet')] }],
    junk: { found: 0, items: [] },
  } as unknown as StoneCollectionAnswer;
  const seen = collectionAsSeen(collection, [opened]);
  expect(seen).toMatchObject({
    pouch: { count: 4 },
    mineralsFound: 1,
    shelves: [{ found: 1, minerals: [{ id: 'opal', found: false }, { found: true }] }],
  });
  expect(collectionAsSeen(collection, [])).toEqual(collection);
});
