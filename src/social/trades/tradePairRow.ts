import { albumRowCover, keySlotSm, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { trades } from '@/tokens/screens';

const { nameLines, metaLines } = trades.pair;

/** Sizes of a pair's row at a font scale. They do not depend on the texts. */
export const pairRowParts = (scale: number) => ({
  names: nameLines * lineHeight.body * scale,
  meta: Math.max(keySlotSm, metaLines * lineHeight.caption * scale),
});

export function tradePairRowHeight(scale: number): number {
  const { names, meta } = pairRowParts(scale);
  return 2 * space.md + albumRowCover + space.xs + names + space.sm + meta;
}
