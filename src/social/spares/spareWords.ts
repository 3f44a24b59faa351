import { giftMonthText } from '@/cards/giftMonthText';
import type { GiftSample } from '@/contract/gifts';
import type { Translate } from '@/i18n/translate';
import { giftKindKey, giftPriceLine } from '../gifts/giftWording';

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

/** What it costs the player's study progress to give a spare. */
export function priceText(t: Translate, study: Parameters<typeof giftPriceLine>[0]) {
  const price = giftPriceLine(study);
  if (!price) return null;
  return price.kind === 'free' ? t('gifts.sheet.priceFree') : t('gifts.sheet.price', price);
}
