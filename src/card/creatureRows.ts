import type { CardFace } from '@/cards/cardFace';
import { coordsText } from '@/cards/coordsText';
import { formatCount } from '@/cards/numberTexts';
import type { ConfirmedFind } from '@/contract/card';
import { compassI18nKey } from '@/foundation/compassPoint';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { whenValue } from './momentText';
import type { ReadoutTableRow } from './readoutTableRow';
import { isOnlyReceived, type RevealedCardResult } from './revealedCard';
import { weatherValue } from './weatherValue';

type Read = { face: CardFace; hasAge: boolean; setting: string | null };

export function readingsRows(
  t: Translate,
  { face, hasAge, setting }: Read,
  language: string,
): ReadoutTableRow[] {
  const found = face.globalOccurrences;
  const count = found > 0 ? formatCount(found, language) : null;
  const rows: ReadoutTableRow[] = [
    {
      key: 'environment',
      label: t('card.field.environment'),
      value: setting,
      glossaryKey: 'environment',
    },
    { key: 'lithology', label: t('card.field.lithology') },
    {
      key: 'formation',
      label: t('card.field.formation'),
      value: face.confirmed?.locality?.formation,
      glossaryKey: 'formation',
    },
    { key: 'paleo', label: t('card.field.paleoPosition') },
    {
      key: 'occurrences',
      label: t('card.field.occurrences'),
      value: count,
      readout: true,
      a11yValue: t('card.a11yFindsCount', { count }),
    },
  ];
  // With an age, the age scale shows it instead.
  return hasAge
    ? rows
    : [{ key: 'age', label: t('card.field.age'), glossaryKey: 'epoch' }, ...rows];
}

/** The source and location of a real find. */
export function provenanceRows(
  t: Translate,
  { attribution, locality, distance }: ConfirmedFind,
  language: string,
): ReadoutTableRow[] {
  const id = locality?.pbdbCollectionId;
  const rows: ReadoutTableRow[] = [
    { key: 'source', label: t('card.field.source'), value: attribution.source },
    {
      key: 'collection',
      label: t('card.field.collection'),
      value: id == null ? null : t('card.collectionNo', { id }),
      readout: true,
    },
    {
      key: 'locality',
      label: t('card.field.locality'),
      value: locality?.name,
      glossaryKey: 'locality',
    },
  ];
  if (!distance) return rows;
  const { meters, bearingDeg } = distance;
  const far = distanceText(t, meters, language);
  const value =
    bearingDeg === null
      ? far
      : t('card.distanceValue', { distance: far, direction: t(compassI18nKey(bearingDeg)) });
  return [...rows, { key: 'distance', label: t('card.field.distance'), value, readout: true }];
}

/**
 * Time, place and weather of the player's own find. Empty if only other players have found the
 * creature.
 */
export function momentRows(
  t: Translate,
  { card, site, find }: RevealedCardResult,
  language: string,
): ReadoutTableRow[] {
  if (isOnlyReceived(card)) return [];
  const values = {
    when: whenValue(card.firstFoundAt, language, t),
    where: coordsText(t, site),
    weather: weatherValue(t, find?.weather, language),
  };
  return (['when', 'where', 'weather'] as const).map((key) => ({
    key,
    label: t(`card.field.${key}`),
    value: values[key],
    readout: true,
  }));
}
