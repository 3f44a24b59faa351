import { albumRowCover, keySlotSm, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { trades } from '@/tokens/screens';

const { nameLines, metaLines } = trades.pair;

/** What the parts of a pair's row measure at a font scale. No text changes them. */
export const pairRowParts = (scale: number) => ({
  names: nameLines * lineHeight.body * scale,
  meta: Math.max(keySlotSm, metaLines * lineHeight.caption * scale),
});

export function tradePairRowHeight(scale: number): number {
  const { names, meta } = pairRowParts(scale);
  return 2 * space.md + albumRowCover + space.xs + names + space.sm + meta;
}
