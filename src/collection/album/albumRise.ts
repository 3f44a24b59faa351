import type { AlbumSlot } from '@/contract/album';

type Cell = Pick<AlbumSlot, 'position' | 'state'>;

/** A volume as the player last saw it. */
export type ShownSnapshot = { x: number; states: ReadonlyMap<number, AlbumSlot['state']> };

/** What has been filled since then: where the count starts, and what each of these cells was. */
export type CellRise = { prevX: number; from: ReadonlyMap<number, AlbumSlot['state']> };

export const shownKey = (albumKey: string, volume: number): string => `${albumKey}#${volume}`;

export const snapshotOf = (x: number, cells: readonly Cell[]): ShownSnapshot => ({
  x,
  states: new Map(cells.map(({ position, state }) => [position, state])),
});

const ranks: Record<string, number> = { gray: 0, open: 1, gold: 2 };

/** Null when nothing has risen, or when the volume was not seen before. */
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
