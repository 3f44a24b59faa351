import type { PouchStone, StoneCollectionAnswer, StoneMineral } from '@/contract/pouch';
import { collectionAsSeen, pouchWithUnseenStones, type UnseenStone } from './unseenStones';

const stoneOf = (id: string) => ({ id, createdAt: `2026-05-0${id}T08:00:00Z` }) as PouchStone;
const summary = { cap: 6, full: true, nextHomeStoneAt: '2026-05-09T08:00:00Z' };
const mineral = (id: string) => ({ id, found: true }) as StoneMineral;

/** Opened, but the player has never seen the new mineral in it. */
const opened = {
  stoneId: '1',
  stone: stoneOf('1'),
  here: null,
  answer: { result: { kind: 'mineral', isNew: true, mineral: mineral('opal') } },
} as UnseenStone;

test('a stone lies in the pouch until its inside has been seen, which stands on no shelf before', () => {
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
