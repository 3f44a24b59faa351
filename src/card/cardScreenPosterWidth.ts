import { screenGutter } from '@/tokens/layout';
import { posterFullMinWidth } from '@/tokens/posterTokens';
import { findScreen } from '@/tokens/screens';

/** Wide enough for all that a full poster says, unless the window itself is narrower. */
export function cardScreenPosterWidth(windowWidth: number): number {
  const { posterSideMin, posterMax } = findScreen;
  const wanted = Math.max(posterFullMinWidth, windowWidth - 2 * posterSideMin);
  return Math.min(wanted, posterMax, windowWidth - 2 * screenGutter);
}
