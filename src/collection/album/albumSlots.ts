import { albumGrid, columnWidth } from '@/tokens/layout';
import { albumScreen } from '@/tokens/screens';

/** Maximum number of cells shown per volume. */
export const ALBUM_VOLUME_SLOTS = 12;
/** Number of blank cells if the real number is unknown. */
export const ALBUM_STUB_SLOTS = 12;

/** Side of a cell, with four cells per row. */
export const albumScreenCellSide = (windowWidth: number): number =>
  columnWidth(windowWidth, { columns: albumGrid.columns, gap: albumScreen.grid.gap });

/** Below smaller cells, most names would be truncated or unreadable. */
export const leastNamedSide = 60;

/** Height of the name under a cell. */
export const cellFoot = (side: number): number =>
  side < leastNamedSide ? 0 : albumGrid.nameGap + albumGrid.nameSlot;

/** The first character of a name, also if it is a surrogate pair. */
export const initial = (name: string | null | undefined): string =>
  [...(name ?? '').trim()][0]?.toUpperCase() ?? '';
