import { giftMonthText } from '@/cards/giftMonthText';
import type { GiftSample } from '@/contract/gifts';
import type { Translate } from '@/i18n/translate';
import { giftDefaultPage, giftKindKey, giftPriceLine } from '../gifts/giftWording';

type Found = Pick<GiftSample, 'kind' | 'place' | 'month'>;

/** A spare's kind, and where and when it was found. */
export function spareWords(t: Translate, language: string, { kind, place, month }: Found) {
  const when = giftMonthText(month ?? '', language, place === null);
  return {
    kind: t(`gifts.sheet.kind.${giftKindKey(kind)}`),
    found:
      place && when
        ? t('gifts.sheet.place', { place: place.name, month: when })
        : place?.name || when,
  };
}

/** The cost of a gift for the player's own study progress. */
export function priceText(t: Translate, study: Parameters<typeof giftPriceLine>[0]) {
  const price = giftPriceLine(study);
  if (!price) return null;
  return price.kind === 'free' ? t('gifts.sheet.priceFree') : t('gifts.sheet.price', price);
}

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
