import { giftDefaultPage } from '../gifts/giftWording';

type Spare = { sampleId: string };

export type ChosenSpare = {
  sampleId: string;
  index: number;
  /** How often another spare has replaced the one that the player was looking at. */
  replaced: number;
};

/**
 * The spare to show after a refetch: the same one at its new index, or its neighbour if it was
 * removed.
 */
export function keepChosen(
  spares: readonly Spare[],
  before: ChosenSpare | null,
  defaultSampleId: string | null,
): ChosenSpare | null {
  if (spares.length === 0) return before;
  const at = before ? spares.findIndex(({ sampleId }) => sampleId === before.sampleId) : -1;
  if (before && at === before.index) return before;
  const index = before
    ? Math.min(at < 0 ? before.index : at, spares.length - 1)
    : giftDefaultPage(spares, defaultSampleId);
  const replaced = (before?.replaced ?? 0) + (before && at < 0 ? 1 : 0);
  return { sampleId: spares[index]?.sampleId ?? '', index, replaced };
}
