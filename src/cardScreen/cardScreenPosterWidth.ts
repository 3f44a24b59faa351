import { posterRoom, screenGutter } from '@/tokens/layout';
import { posterFullMinWidth } from '@/tokens/posterTokens';

/**
 * Wide enough for all texts of a full poster, unless the window is narrower. In whole pixels: on
 * phones, `Svg` rounds its size down, and would leave a gap at the right edge.
 */
export function cardScreenPosterWidth(windowWidth: number): number {
  const wanted = Math.max(posterFullMinWidth, windowWidth - 2 * posterRoom.sideMin);
  return Math.floor(Math.min(wanted, posterRoom.max, windowWidth - 2 * screenGutter));
}
