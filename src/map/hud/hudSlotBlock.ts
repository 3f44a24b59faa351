import { fit, mapHud, mapHudHeight, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';

/** Positions of the two lines on the wide plate of the first row at this font scale. */
export function hudSlotBlock(scale: number) {
  const line1 = lineHeight.body * scale;
  const top = (mapHudHeight - (line1 + space.xs + mapHud.taskRow2)) / 2;
  return { top, line1, row2Top: top + line1 + space.xs };
}

/** The space that the bar leaves for the button that ends a walk. `width` is that of the button. */
export const hudBarInset = (width: number): number => (width > 0 ? width + space.sm : 0);

export const hudLineTextProps = { minScale: fit.minScale.text };
