import type { AlbumSlot } from '@/contract/album';

type Cell = Pick<AlbumSlot, 'position' | 'state'>;

/** The state of a volume when the player last saw it. */
export type ShownSnapshot = { x: number; states: ReadonlyMap<number, AlbumSlot['state']> };

/**
 * Changes of a volume since the player last saw it: the previous count, and the previous state of
 * each changed cell.
 */
export type CellRise = { prevX: number; from: ReadonlyMap<number, AlbumSlot['state']> };

export const shownKey = (albumKey: string, volume: number): string => `${albumKey}#${volume}`;

export const snapshotOf = (x: number, cells: readonly Cell[]): ShownSnapshot => ({
  x,
  states: new Map(cells.map(({ position, state }) => [position, state])),
});

const ranks: Record<string, number> = { gray: 0, open: 1, gold: 2 };

/** Null if no cell has improved, or if the player has not seen the volume before. */
export function cellRise(
  shown: ShownSnapshot | undefined,
  cells: readonly Cell[],
): CellRise | null {
  if (!shown) return null;
  const risen = [...cells]
    .sort((a, b) => a.position - b.position)
    .flatMap(({ position, state }) => {
      const before = shown.states.get(position);
      const [from, to] = [ranks[before ?? ''], ranks[state]];
      const rose = before && from !== undefined && to !== undefined && to > from;
      return rose ? [[position, before] as const] : [];
    });
  return risen.length > 0 ? { prevX: shown.x, from: new Map(risen) } : null;
}
