import { posterRoom, screenGutter, space } from '@/tokens/layout';

export const gridColumns = 2;
export const gridGap = space.md;

/** Width of a poster in a row of two. Limited to the size that a find's poster has. */
export function speciesTileWidth(windowWidth: number): number {
  const free = windowWidth - 2 * screenGutter - gridGap * (gridColumns - 1);
  return Math.min(posterRoom.max, Math.floor(free / gridColumns));
}
