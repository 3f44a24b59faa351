import type {
  PouchAnswer,
  PouchStone,
  PouchSummary,
  StoneOpenAnswer,
  StoneRock,
} from '@/contract/pouch';

/** A stone that the player began to clean, and whose inside has not been seen yet. */
export type UnseenStone = {
  stoneId: string;
  /** Null for one that a link has opened and no pouch has listed. */
  stone: PouchStone | null;
  /** The rock on which it was opened. */
  here: StoneRock | null;
  /** What the server has said is inside. */
  answer: StoneOpenAnswer | null;
};

const isUnseen = (entry: Partial<UnseenStone> | null): entry is UnseenStone =>
  typeof entry?.stoneId === 'string' && entry.stoneId !== '';

/** As the phone has stored them. */
export const readUnseenStones = (stored: unknown): UnseenStone[] =>
  Array.isArray(stored) ? stored.filter(isUnseen) : [];

/** Those that the server has opened, and the player has not. */
function openedUnseen(pouch: Pick<PouchAnswer, 'stones'>, kept: readonly UnseenStone[]) {
  return kept.filter(({ stoneId }) => !pouch.stones.some(({ id }) => id === stoneId));
}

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
  return { ...pouch, count: pouch.count + unseen.length, stones };
}

/** The answers that were lost: the server no longer has the stone, and the phone not what was in it. */
export const lostAnswers = (
  pouch: Pick<PouchAnswer, 'stones'>,
  kept: readonly UnseenStone[],
): UnseenStone[] => openedUnseen(pouch, kept).filter(({ answer }) => !answer);

/** The same for its counters alone, which know the stones whose answer came. */
export const summaryWithUnseenStones = <Summary extends PouchSummary>(
  summary: Summary,
  kept: readonly UnseenStone[],
): Summary => ({
  ...summary,
  count: summary.count + kept.filter(({ stone, answer }) => stone && answer).length,
});
