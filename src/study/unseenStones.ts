import {
  type PouchAnswer,
  type PouchSummary,
  pouchStone,
  type StoneCollectionAnswer,
  stoneOpenAnswer,
  stoneRock,
} from '@/contract/pouch';
import { type Infer, nonEmptyText, object } from '@/contract/schema';
import { insideOf } from './stoneResult';

/** A stone that the player has started to open but whose content they have not seen yet. */
export const storedStone = object({
  stoneId: nonEmptyText.required,
  /** Null for a stone that was opened by a link and never listed in the pouch. */
  stone: pouchStone.orNull,
  /** The rock at the place where it was opened. */
  here: stoneRock.orNull,
  /** The server's response with the content. */
  answer: stoneOpenAnswer.orNull,
});
export type UnseenStone = Infer<typeof storedStone>;

/** Stones that are open on the server, but not for the player. */
function openedUnseen(pouch: Pick<PouchAnswer, 'stones'>, kept: readonly UnseenStone[]) {
  return kept.filter(({ stoneId }) => !pouch.stones.some(({ id }) => id === stoneId));
}

/**
 * A new stone can already have taken the free slot. Limit the count, so that the pouch does not
 * show 7 of 6.
 */
const countOf = ({ count, cap }: PouchSummary, unseen: number) =>
  Math.min(count + unseen, Math.max(count, cap));

/** Adds the stones whose content the player has not seen, even if a response was lost. */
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

/** Stones that are open on the server, but whose response never arrived. */
export const lostAnswers = (
  pouch: Pick<PouchAnswer, 'stones'>,
  kept: readonly UnseenStone[],
): UnseenStone[] => openedUnseen(pouch, kept).filter(({ answer }) => !answer);

/** Removes the minerals that the player has not seen yet from the collection. */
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
