import { labelCardKind } from '@/cards/cardLabels';
import { coordsText } from '@/cards/coordsText';
import { placeOwnName } from '@/cards/placeName';
import {
  type PlaceHeadline,
  placeHeadlineOf,
  placeKindI18nKey,
  placeSubtitle,
} from '@/cards/placeWording';
import type { Card, CardKind } from '@/contract/card';
import { compassI18nKey } from '@/foundation/compassPoint';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { whenValue } from './momentText';
import { type PaleoReading, paleoNotes, paleoReading } from './paleoReading';
import { type PlaceVM, toPlaceVM } from './placeVM';
import { fieldRow, type ReadoutTableRow } from './readoutTableRow';
import { type CardSourceRow, sourceRows } from './sourceRows';

export type PlaceFindRow = {
  key: string;
  name: string;
  kind: CardKind;
  /** Null if there is no card to open. */
  cardId: string | null;
  kindLabel: string;
};

type PlaceDetail = {
  place: PlaceVM;
  headline: PlaceHeadline;
  subtitle: string | null;
  paleo: { reading: PaleoReading; notes: string[]; model: string } | null;
  rows: ReadoutTableRow[];
  finds: PlaceFindRow[] | null;
  sources: CardSourceRow[];
};

export function placeDetail(t: Translate, card: Card, language: string): PlaceDetail {
  const place = toPlaceVM(card);
  const { nameInfo, placeName, paleo } = place;
  const headline = placeHeadlineOf(t, place, placeOwnName(nameInfo, placeName, language));
  return {
    place,
    headline,
    subtitle: whereabouts(t, place, language),
    paleo: paleo && {
      reading: paleoReading(t, paleo, language),
      notes: paleoNotes(t, paleo, language),
      model: paleo.model
        ? t('place.paleo.model', { model: paleo.model })
        : t('place.paleo.modelUnknown'),
    },
    rows: placeRows(t, place, headline.arealLabel, whenValue(card.firstFoundAt, language, t)),
    finds:
      place.finds?.map((find) => ({
        key: find.cardKey,
        name: find.name,
        kind: find.kind,
        cardId: find.openable ? find.cardId : null,
        kindLabel: labelCardKind(t, find.kind),
      })) ?? null,
    sources: sourceRows(t, place.sources, paleo?.model ?? null),
  };
}

function whereabouts(t: Translate, { nameInfo }: PlaceVM, language: string): string | null {
  if (!nameInfo) return null;
  const { level, kind } = nameInfo;
  const isNear = level === 'nearby';
  const bearing = isNear && nameInfo.bearing.known ? nameInfo.bearing.deg : null;
  return placeSubtitle(t, {
    level,
    adminLevel: 'adminLevel' in nameInfo ? nameInfo.adminLevel : null,
    kindLabel: optionalLabel(t, placeKindI18nKey(kind)),
    distanceText: isNear ? distanceText(t, nameInfo.distanceM, language) : null,
    directionText: bearing === null ? null : t(compassI18nKey(bearing)),
  });
}

function placeRows(
  t: Translate,
  { environmentCode, at }: PlaceVM,
  areal: string | null,
  when: string | null,
): ReadoutTableRow[] {
  const setting = (text: 'label' | 'hint') =>
    optionalLabel(t, environmentCode && `paleoEnv.${environmentCode}.${text}`);
  return [
    fieldRow(t, 'environment', setting('label'), {
      label: t('place.field.environment'),
      hint: setting('hint'),
      glossaryKey: 'environment',
    }),
    fieldRow(t, 'areal', areal),
    fieldRow(t, 'where', coordsText(t, at), { readout: true }),
    fieldRow(t, 'when', when, { readout: true }),
  ];
}
