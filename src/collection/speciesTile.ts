import { posterRoom, screenGutter, space } from '@/tokens/layout';

export const gridColumns = 2;
export const gridGap = space.md;

/** Two posters side by side, on a wide window no larger than on a find. */
export function speciesTileWidth(windowWidth: number): number {
  const free = windowWidth - 2 * screenGutter - gridGap * (gridColumns - 1);
  return Math.min(posterRoom.max, Math.floor(free / gridColumns));
}
