import type { CardFace } from '@/cards/cardFace';
import { coordsText } from '@/cards/coordsText';
import { formatCount } from '@/cards/numberTexts';
import type { ConfirmedFind } from '@/contract/card';
import { compassI18nKey } from '@/foundation/compassPoint';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { whenValue } from './momentText';
import { fieldRow, type ReadoutTableRow } from './readoutTableRow';
import { isOnlyReceived, type RevealedCardResult } from './revealedCardResult';
import { weatherValue } from './weatherValue';

type Read = { face: CardFace; hasAge: boolean; setting: string | null };

export function readingsRows(
  t: Translate,
  { face, hasAge, setting }: Read,
  language: string,
): ReadoutTableRow[] {
  const found = face.globalOccurrences;
  const count = found > 0 ? formatCount(found, language) : null;
  const rows = [
    fieldRow(t, 'environment', setting, { glossaryKey: 'environment' }),
    fieldRow(t, 'lithology'),
    fieldRow(t, 'formation', face.confirmed?.locality?.formation, { glossaryKey: 'formation' }),
    fieldRow(t, 'paleoPosition'),
    fieldRow(t, 'occurrences', count, {
      readout: true,
      a11yValue: t('card.a11yFindsCount', { count }),
    }),
  ];
  // With an age, the age scale shows it instead.
  return hasAge ? rows : [fieldRow(t, 'age', null, { glossaryKey: 'epoch' }), ...rows];
}

/** The source and location of a real find. */
export function provenanceRows(
  t: Translate,
  { attribution, locality, distance }: ConfirmedFind,
  language: string,
): ReadoutTableRow[] {
  const id = locality?.pbdbCollectionId;
  const rows = [
    fieldRow(t, 'source', attribution.source),
    fieldRow(t, 'collection', id == null ? null : t('card.collectionNo', { id }), {
      readout: true,
    }),
    fieldRow(t, 'locality', locality?.name, { glossaryKey: 'locality' }),
  ];
  if (!distance) return rows;
  const { meters, bearingDeg } = distance;
  const far = distanceText(t, meters, language);
  const value =
    bearingDeg === null
      ? far
      : t('card.distanceValue', { distance: far, direction: t(compassI18nKey(bearingDeg)) });
  return [...rows, fieldRow(t, 'distance', value, { readout: true })];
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
  const readout = { readout: true };
  return [
    fieldRow(t, 'when', whenValue(card.firstFoundAt, language, t), readout),
    fieldRow(t, 'where', coordsText(t, site), readout),
    fieldRow(t, 'weather', weatherValue(t, find?.weather, language), readout),
  ];
}
