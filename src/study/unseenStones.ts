import type { AlbumSlot } from '@/contract/album';
import type { Card } from '@/contract/card';
import {
  type PouchAnswer,
  type PouchStack,
  type PouchSummary,
  pouchStone,
  type StoneCollectionAnswer,
  stoneOpenAnswer,
  studyAnswer,
} from '@/contract/pouch';
import { type Infer, nonEmptyText, number, object, oneOf } from '@/contract/schema';
import { insideOf } from './stoneResult';

/** A stone that the player has started to open but whose content they have not seen yet. */
export const storedStone = object({
  stoneId: nonEmptyText.required,
  /** Null for a stone that was opened by a link and never listed in the pouch. */
  stone: pouchStone.orNull,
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
function withUnseen<Pouch extends PouchSummary>(pouch: Pouch, unseen: number): Pouch {
  const count = Math.min(pouch.count + unseen, Math.max(pouch.count, pouch.cap));
  return { ...pouch, count, full: count >= pouch.cap };
}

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
  return { ...withUnseen(pouch, unseen.length), stones };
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
    pouch: stones.pouch && withUnseen(stones.pouch, opened.length),
  };
}

/**
 * A study whose result the player has not seen. Until then all screens show the creature's previous
 * study step, ready to be studied.
 */
export const storedStudy = object({
  cardId: nonEmptyText.required,
  targetStep: oneOf(2, 3).required,
  /** Number of samples before the study. */
  samples: number,
  need: number.required,
  answer: studyAnswer.orNull,
});
export type UnseenStudy = Infer<typeof storedStudy>;

type Unseen = readonly UnseenStudy[];

const unseenOf = (studies: Unseen, cardId: string | null, step: number) =>
  studies.find((study) => study.cardId === cardId && study.targetStep <= step);

const before = ({ targetStep, need }: UnseenStudy) => ({
  step: (targetStep - 1) as 1 | 2,
  need,
  ready: true,
});

function stackBefore(stack: PouchStack, studies: Unseen): PouchStack {
  const unseen = unseenOf(studies, stack.cardId, stack.step);
  return unseen ? { ...stack, ...before(unseen), count: unseen.samples } : stack;
}

/** The pouch without results that the player has not seen. */
export function pouchAsSeen(pouch: PouchAnswer, studies: Unseen): PouchAnswer {
  const samples = pouch.samples?.map((stack) => stackBefore(stack, studies));
  if (!samples || samples.every((stack, index) => stack === pouch.samples?.[index])) return pouch;
  const readyCount = samples.filter(({ need, ready }) => need !== null && ready).length;
  return { ...pouch, samples, readyCount };
}

/** An album's cell without a new star that the player has not seen. */
export function cellAsSeen(cell: AlbumSlot, studies: Unseen): AlbumSlot {
  const unseen = unseenOf(studies, cell.cardId, cell.studyStep ?? 0);
  return unseen ? { ...cell, studyStep: unseen.targetStep - 1, studyReady: true } : cell;
}

/** A card without a new star that the player has not seen. */
export function cardAsSeen(card: Card, studies: Unseen): Card {
  const { id, study } = card;
  const unseen = study && unseenOf(studies, id, study.step);
  return unseen
    ? { ...card, study: { ...study, ...before(unseen), samples: unseen.samples } }
    : card;
}
