import { albumGrid, screenGutter } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';

/** Cells of a volume that can be shown. */
export const ALBUM_VOLUME_SLOTS = 12;
/** Blank cells where neither cells nor their number are known. */
export const ALBUM_STUB_SLOTS = 12;

/** Four cells fill a row. */
export function albumScreenCellSide(windowWidth: number): number {
  const gaps = (albumGrid.columns - 1) * albumScreen.grid.gap;
  return Math.floor((windowWidth - 2 * screenGutter - gaps) / albumGrid.columns);
}

/** Under a smaller cell most names would be cut, or too small to read. */
export const leastNamedSide = 60;

/** The room for the name under a cell. */
export const cellFoot = (side: number): number =>
  side < leastNamedSide ? 0 : albumGrid.nameGap + albumGrid.nameSlot;

/** The first letter of a name, whole. */
export const initial = (name: string | null | undefined): string =>
  [...(name ?? '').trim()][0]?.toUpperCase() ?? '';
