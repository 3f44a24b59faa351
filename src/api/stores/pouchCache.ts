import { invalidateQuery, patchQuery } from '@/api/invalidateQueries';
import { queryClient } from '@/api/queryClient';
import type { Card } from '@/contract/card';
import type {
  PouchAnswer,
  PouchStack,
  ScanPouchStone,
  StoneCollectionAnswer,
  StoneMineral,
  StoneOpenAnswer,
  StudyAnswer,
} from '@/contract/pouch';

/** Not available: the server has disabled the pouch for this player. */
export type PouchEntry =
  { available: true; pouch: PouchAnswer } | { available: false; pouch: null };
export type StonesEntry =
  { available: true; stones: StoneCollectionAnswer } | { available: false; stones: null };

/**
 * Prefix of the cache keys. The language follows, since the server translates the creatures' names.
 */
export const POUCH_KEY = ['homeStones', 'pouch'] as const;
export const STONES_KEY = ['homeStones', 'stones'] as const;

const reload = (queryKey: readonly unknown[]) => void invalidateQuery(queryClient, queryKey);
const markStale = (queryKey: readonly unknown[]) =>
  void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });

const patchPouch = (change: (pouch: PouchAnswer) => PouchAnswer) =>
  patchQuery<PouchEntry>(queryClient, POUCH_KEY, (entry) =>
    entry.available ? { ...entry, pouch: change(entry.pouch) } : entry,
  );
const patchStones = (change: (stones: StoneCollectionAnswer) => StoneCollectionAnswer) =>
  patchQuery<StonesEntry>(queryClient, STONES_KEY, (entry) =>
    entry.available ? { ...entry, stones: change(entry.stones) } : entry,
  );

const cachedPouches = (): PouchAnswer[] =>
  queryClient
    .getQueriesData<PouchEntry>({ queryKey: POUCH_KEY })
    .flatMap(([, entry]) => entry?.pouch ?? []);

export function applyScanPouchStone(block: ScanPouchStone | null | undefined): void {
  if (!block) return;
  const { stone, count, cap } = block;
  const counters = { count, cap, full: count >= cap };
  if (cachedPouches().length > 0) {
    patchPouch((pouch) => ({
      ...pouch,
      ...counters,
      stones: pouch.stones.some(({ id }) => id === stone.id)
        ? pouch.stones
        : [...pouch.stones, stone],
    }));
  } else {
    reload(POUCH_KEY);
  }
  patchStones((stones) => ({
    ...stones,
    pouch: stones.pouch && { ...stones.pouch, ...counters },
  }));
}

/** Returns the pouch with one more sample, or null if it has no stack for the card. */
export function pouchWithStudySample(
  pouch: PouchAnswer,
  card: Pick<Card, 'id' | 'cardKey' | 'sample'>,
): PouchAnswer | null {
  const { sample } = card;
  if (!sample?.added) return pouch;
  const stack = pouch.samples?.find(
    ({ cardId, cardKey }) => cardId === card.id || cardKey === card.cardKey,
  );
  if (!pouch.samples || !stack) return null;
  const { step, samples: count, need, ready } = sample.study;
  const samples = pouch.samples.map((entry) =>
    entry === stack ? { ...entry, step, count, need, ready } : entry,
  );
  return {
    ...pouch,
    samples,
    readyCount: samples.filter((entry) => entry.need !== null && entry.ready).length,
  };
}

export function applyScanStudySample(card: Card | null | undefined): void {
  if (!card?.sample?.added) return;
  const held = cachedPouches();
  if (held.length === 0 || held.some((pouch) => !pouchWithStudySample(pouch, card))) {
    reload(POUCH_KEY);
    return;
  }
  patchPouch((pouch) => pouchWithStudySample(pouch, card) ?? pouch);
  markStale(POUCH_KEY);
}

/**
 * Compares the number of spares that are still set aside with the cached pouches. Other players can
 * take spares at any time; if a pouch shows too many, it is refetched and the result is true.
 */
export function refreshPouchIfOutdated(what: 'giftWaiting' | 'onShelf', count: number): boolean {
  const told = ({ samples = [] }: PouchAnswer) =>
    samples.reduce((sum, stack) => sum + (stack[what] ?? 0), 0);
  const isOld = cachedPouches().some((pouch) => told(pouch) > count);
  if (isOld) reload(POUCH_KEY);
  return isOld;
}

/** Call it when the server reports that the stone no longer exists. */
export function dropPouchStone(stoneId: string): void {
  patchPouch((pouch) => ({ ...pouch, stones: pouch.stones.filter(({ id }) => id !== stoneId) }));
  reload(POUCH_KEY);
  markStale(STONES_KEY);
}

function withMineral(
  stones: StoneCollectionAnswer,
  mineral: StoneMineral,
  isNew: boolean,
): StoneCollectionAnswer {
  const known = stones.shelves.flatMap(({ minerals }) => minerals);
  // If the first response was lost, the shelves may have been refetched since. They then contain
  // the mineral already.
  const isCounted = known.some(({ id, found }) => id === mineral.id && found);
  const more = isNew && !isCounted ? 1 : 0;
  return {
    ...stones,
    mineralsFound: stones.mineralsFound + more,
    shelves: stones.shelves.map((shelf) =>
      shelf.minerals.some(({ id }) => id === mineral.id)
        ? {
            ...shelf,
            found: shelf.found + more,
            minerals: shelf.minerals.map((entry) =>
              entry.id === mineral.id ? { found: true, ...mineral } : entry,
            ),
          }
        : shelf,
    ),
  };
}

function withResult(
  stones: StoneCollectionAnswer,
  { result, replayed }: StoneOpenAnswer,
): StoneCollectionAnswer {
  if (result.kind === 'mineral') {
    return withMineral(stones, result.mineral, result.isNew && !replayed);
  }
  if (result.kind !== 'junk') return stones;
  const { found, items } = stones.junk;
  const known = items.some(({ id }) => id === result.junk.id);
  return {
    ...stones,
    junk: known
      ? { found, items: items.map((item) => (item.id === result.junk.id ? result.junk : item)) }
      : { found: found + 1, items: [...items, result.junk] },
  };
}

export function applyStoneOpened(stoneId: string, answer: StoneOpenAnswer): void {
  patchPouch((pouch) => ({
    ...pouch,
    ...answer.pouch,
    stones: pouch.stones.filter(({ id }) => id !== stoneId),
  }));
  patchStones((stones) => ({
    ...withResult(stones, answer),
    pouch: answer.pouch ?? stones.pouch,
  }));
  markStale(STONES_KEY);
  if (answer.badgeUp?.length) reload(['badges']);
}

export function applyStudyResult(cardId: string, { step, study }: StudyAnswer): void {
  const studied = (stack: PouchStack): PouchStack =>
    stack.cardId === cardId
      ? { ...stack, step, count: study.samples, need: study.need, ready: study.ready }
      : stack;
  patchPouch((pouch) => {
    const samples = pouch.samples?.map(studied);
    return samples
      ? { ...pouch, samples, readyCount: samples.filter(({ ready }) => ready).length }
      : pouch;
  });
  reload(POUCH_KEY);
  reload(['collection']);
  reload(['card', cardId]);
}
