import type { TradePair } from '@/contract/trades';
import { albumRowCover, keySlotSm, space } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';
import { trades } from '@/tokens/screens';
import { withLeavingRows } from '../listRows';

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

export const pairKey = ({ partnerSampleId }: TradePair) => partnerSampleId;

/** A pair that was taken fades out in place. If none is left, all disappear at once. */
export const mergePairRows = (
  previous: readonly TradePair[],
  next: readonly TradePair[],
  leaving: ReadonlySet<string>,
): TradePair[] => (next.length > 0 ? withLeavingRows(previous, next, leaving, pairKey) : []);
