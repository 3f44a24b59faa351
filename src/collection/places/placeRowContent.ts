import type { PlaceVM } from '@/cardScreen/placeVM';
import { coordsText } from '@/cards/coordsText';
import { placeOwnName } from '@/cards/placeName';
import { placeHeadlineOf } from '@/cards/placeWording';
import { localeOf } from '@/i18n/localeOf';
import { timeZoneName } from '@/i18n/localTime';
import { optionalLabel } from '@/i18n/optionalLabel';
import { perLanguage } from '@/i18n/perLanguage';
import type { Translate } from '@/i18n/translate';

export type PlaceRowContent = {
  ink: string;
  headline: string;
  /** True if the place has a name of its own. */
  named: boolean;
  meta: string;
  findsCount: number | null;
  findsUnit: string | null;
  /** Only for a place without a name. */
  coords: string | null;
  date: string;
};

const dates = perLanguage((language) => new Intl.DateTimeFormat(localeOf(language)), timeZoneName);

/** The date of a find in the player's language. */
export function dayText(t: Translate, foundAt: number, language: string): string {
  return foundAt > 0 ? dates(language).format(foundAt) : t('card.noValue');
}

export function placeRowOf(t: Translate, place: PlaceVM, language: string): PlaceRowContent {
  const { era, environmentCode, finds, at } = place;
  const ownName = placeOwnName(place.nameInfo, place.placeName, language);
  const { text, named, arealLabel } = placeHeadlineOf(t, place, ownName);
  const setting = environmentCode && `paleoEnv.${environmentCode}.short`;
  const ground = optionalLabel(t, setting) ?? arealLabel;
  const age = t(era.i18nKey);
  return {
    ink: era.ink,
    headline: text,
    named,
    meta: ground ? t('place.headline.join', { a: age, b: ground }) : age,
    findsCount: finds?.length ?? null,
    findsUnit: finds && t('collection.place.findsUnit', { count: finds.length }),
    coords: named ? null : coordsText(t, at),
    date: dayText(t, place.firstFoundAt, language),
  };
}
