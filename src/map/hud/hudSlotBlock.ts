import { fit, mapHud, mapHudHeight, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';

/** Where the two lines of the first row's wide plate stand, with letters at this scale. */
export function hudSlotBlock(scale: number) {
  const line1 = lineHeight.body * scale;
  const top = (mapHudHeight - (line1 + space.xs + mapHud.taskRow2)) / 2;
  return { top, line1, row2Top: top + line1 + space.xs };
}

/** What the bar leaves to the key that ends a walk, of this width. */
export const hudBarInset = (width: number): number => (width > 0 ? width + space.sm : 0);

/** For each line of words on the plate. */
export const hudLineTextProps = { minScale: fit.minScale.text };
