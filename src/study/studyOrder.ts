import { dominantEra, pickAge } from '@/cards/cardAge';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { study } from '@/tokens/screens';

/** Card ids in the order in which the list showed them before. */
type PinList = readonly string[] | null;

export type PouchStudyItem =
  | { key: string; kind: 'skeleton' }
  | { key: string; kind: 'empty' }
  | { key: string; kind: 'stack' | 'fullStack'; stack: PouchStack }
  /** Expands the stacks that are completely studied. */
  | { key: string; kind: 'fullRow'; count: number };

export const isStackFull = ({ need }: Pick<PouchStack, 'need'>): boolean => need === null;

/** Groups the stacks: ready to study, in progress (fullest first), and complete. */
function pouchStudyGroups(stacks: readonly PouchStack[]) {
  const open = stacks.filter((stack) => !isStackFull(stack));
  return {
    ready: open.filter(({ ready }) => ready),
    progress: open.filter(({ ready }) => !ready).sort((a, b) => b.count - a.count),
    full: stacks.filter(isStackFull),
  };
}

/** Restores the previous order of the pinned stacks. New stacks keep their position. */
export function pinStackOrder(stacks: readonly PouchStack[], pins: PinList): PouchStack[] {
  const places = new Map(pins?.map((cardId, place) => [cardId, place]));
  const placeOf = ({ cardId }: PouchStack) => places.get(cardId) ?? -1;
  const isPinned = ({ cardId }: PouchStack) => places.has(cardId);
  const pinned = stacks.filter(isPinned).sort((a, b) => placeOf(a) - placeOf(b));
  return stacks.map((stack) => (isPinned(stack) ? (pinned.shift() ?? stack) : stack));
}

function pinnedGroups(stacks: readonly PouchStack[], pins: PinList) {
  const { ready, progress, full } = pouchStudyGroups(stacks);
  return {
    open: [...pinStackOrder(ready, pins), ...pinStackOrder(progress, pins)],
    full: pinStackOrder(full, pins),
  };
}

/**
 * The current order. Pass it as `pins` to the next call, so that rows do not move while the pouch
 * is open.
 */
export function pouchStudyOrder(stacks: readonly PouchStack[], pins: PinList): string[] {
  const { open, full } = pinnedGroups(stacks, pins);
  return [...open, ...full].map(({ cardId }) => cardId);
}

export function pouchStudyItems(
  stacks: readonly PouchStack[] | null,
  fullOpen: boolean,
  pins: PinList,
): PouchStudyItem[] {
  if (!stacks) {
    return Array.from({ length: study.skeletonRows }, (_, row) => ({
      kind: 'skeleton',
      key: `skeleton-${row}`,
    }));
  }
  if (stacks.length === 0) return [{ kind: 'empty', key: 'empty' }];
  const { open, full } = pinnedGroups(stacks, pins);
  const items: PouchStudyItem[] = open.map((stack) => ({
    kind: 'stack',
    key: `stack-${stack.cardId}`,
    stack,
  }));
  if (full.length > 0) items.push({ kind: 'fullRow', key: 'full-row', count: full.length });
  if (!fullOpen) return items;
  return items.concat(
    full.map((stack) => ({ kind: 'fullStack', key: `full-${stack.cardId}`, stack })),
  );
}

type Pouch = Pick<PouchAnswer, 'samples' | 'stones'>;

export const firstReadyStack = (pouch: Pick<Pouch, 'samples'> | null): PouchStack | null =>
  pouchStudyGroups(pouch?.samples ?? []).ready[0] ?? null;

/**
 * Action of the pouch's main button. `failed` is true if the pouch could not be loaded and is not
 * cached.
 */
export function pouchMainKey(
  pouch: Pouch | null,
  failed: boolean,
): 'retry' | 'wait' | 'openStone' | 'study' | 'toMap' {
  if (failed) return 'retry';
  if (!pouch) return 'wait';
  if (pouch.stones.length > 0) return 'openStone';
  return firstReadyStack(pouch) ? 'study' : 'toMap';
}

/** The badge on the map's pouch button: the number of stones and ready studies. */
export function pouchFabBadge(pouch: Pick<PouchAnswer, 'count' | 'readyCount'> | null) {
  const stones = pouch?.count ?? 0;
  const ready = pouch?.readyCount ?? 0;
  const total = stones + ready;
  const label = total > study.badgeMax ? `${study.badgeMax}+` : String(total);
  return { visible: total > 0, stones, ready, label };
}

/** The response has no samples if study is disabled for this player. */
export const pouchStudyOn = ({ samples }: Pick<Pouch, 'samples'>): boolean =>
  Array.isArray(samples);

/** The colour of the era that covers most of the creature's age range. */
export const studyStackInk = ({ firstMa, lastMa }: PouchStack['age']): string =>
  dominantEra(pickAge(firstMa, lastMa)).ink;
