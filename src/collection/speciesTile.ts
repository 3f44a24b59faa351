import { screenGutter, space } from '@/tokens/layout';
import { findScreen } from '@/tokens/screens';

export const gridColumns = 2;
export const gridGap = space.md;

/** Two posters side by side, on a wide window no larger than on a find. */
export function speciesTileWidth(windowWidth: number): number {
  const free = windowWidth - 2 * screenGutter - gridGap * (gridColumns - 1);
  return Math.min(findScreen.posterMax, Math.floor(free / gridColumns));
}
