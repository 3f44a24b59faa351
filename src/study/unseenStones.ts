import {
  type PouchAnswer,
  type PouchSummary,
  pouchStone,
  type StoneCollectionAnswer,
  stoneOpenAnswer,
  stoneRock,
} from '@/contract/pouch';
import { type Read, record, word } from '@/contract/reading';
import { insideOf } from './stoneResult';

/** A stone that the player began to clean, and whose inside has not been seen yet. */
export const storedStone = record({
  stoneId: word.needed,
  /** Null for one that a link has opened and no pouch has listed. */
  stone: pouchStone.orNull,
  /** The rock on which it was opened. */
  here: stoneRock.orNull,
  /** What the server has said is inside. */
  answer: stoneOpenAnswer.orNull,
});
export type UnseenStone = Read<typeof storedStone>;

/** Those that the server has opened, and the player has not. */
function openedUnseen(pouch: Pick<PouchAnswer, 'stones'>, kept: readonly UnseenStone[]) {
  return kept.filter(({ stoneId }) => !pouch.stones.some(({ id }) => id === stoneId));
}

/** Another stone may have taken the place of one that is opened: it waits behind, and a pouch holds no 7 of 6. */
const countOf = ({ count, cap }: PouchSummary, unseen: number) =>
  Math.min(count + unseen, Math.max(count, cap));

/** To the player a stone lies in the pouch until its inside has been seen, whatever was lost on the way. */
export function pouchWithUnseenStones(
  pouch: PouchAnswer,
  kept: readonly UnseenStone[],
): PouchAnswer {
  const unseen = openedUnseen(pouch, kept).flatMap(({ stone }) => stone ?? []);
  if (unseen.length === 0) return pouch;
  const stones = [...unseen, ...pouch.stones].sort(
    (a, b) => Date.parse(a.createdAt) - Date.parse(b.createdAt),
  );
  return { ...pouch, count: countOf(pouch, unseen.length), stones };
}

/** The answers that were lost: the server no longer has the stone, and the phone not what was in it. */
export const lostAnswers = (
  pouch: Pick<PouchAnswer, 'stones'>,
  kept: readonly UnseenStone[],
): UnseenStone[] => openedUnseen(pouch, kept).filter(({ answer }) => !answer);

/** What came out of stones that the player has not looked into stands on no shelf yet. */
export function collectionAsSeen(
  stones: StoneCollectionAnswer,
  kept: readonly UnseenStone[],
): StoneCollectionAnswer {
  const opened = kept.filter(({ stone, answer }) => stone && answer);
  if (opened.length === 0) return stones;
  const news = opened.flatMap(({ answer }) => (answer?.result.isNew ? answer.result : []));
  const newIds = new Set(news.map((result) => insideOf(result)?.id));
  const isNews = ({ id }: { id: string }) => newIds.has(id);
  const unseen = new Set<string>();
  const shelves = stones.shelves.map((shelf) => {
    const hidden = shelf.minerals.filter((mineral) => mineral.found && isNews(mineral));
    for (const { id } of hidden) unseen.add(id);
    const minerals = shelf.minerals.map((mineral) =>
      hidden.includes(mineral) ? { ...mineral, found: false } : mineral,
    );
    return { ...shelf, found: shelf.found - hidden.length, minerals };
  });
  const items = stones.junk.items.filter((item) => !isNews(item));
  return {
    ...stones,
    shelves,
    mineralsFound: stones.mineralsFound - unseen.size,
    junk: { items, found: stones.junk.found - (stones.junk.items.length - items.length) },
    pouch: stones.pouch && {
      ...stones.pouch,
      count: countOf(stones.pouch, opened.length),
    },
  };
}
