import { columnWidth, posterRoom, space } from '@/tokens/layout';

export const gridColumns = 2;
export const gridGap = space.md;

/** Width of a poster in a row of two. Limited to the size that a find's poster has. */
export function speciesTileWidth(windowWidth: number): number {
  return Math.min(posterRoom.max, columnWidth(windowWidth, { columns: gridColumns, gap: gridGap }));
}
