import { posterRoom, screenGutter } from '@/tokens/layout';
import { posterFullMinWidth } from '@/tokens/posterTokens';

/** Wide enough for all texts of a full poster, unless the window is narrower. */
export function cardScreenPosterWidth(windowWidth: number): number {
  const wanted = Math.max(posterFullMinWidth, windowWidth - 2 * posterRoom.sideMin);
  return Math.min(wanted, posterRoom.max, windowWidth - 2 * screenGutter);
}
