import { formatMa } from '@/cards/numberTexts';
import {
  formationBareName,
  paleoDirI18nKey,
  paleoDistanceReadout,
  paleoMagnitudeI18nKey,
  paleoUnmoved,
} from '@/cards/placeWording';
import type { PlacePaleo } from '@/contract/card';
import { markSlot, type SlotSplit, splitAtSlot } from '@/i18n/slotMark';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';

/** The ancient location of a place, relative to its location today. */
export type PaleoReading = {
  /** Null if the ground has not moved. */
  bearingDeg: number | null;
  line: SlotSplit;
  ageText: string;
  deepTime: boolean;
};

export function paleoReading(
  t: Translate,
  { atMa, distanceM, bearingDeg, deepTime }: PlacePaleo,
  language: string,
): PaleoReading {
  const ageText = t('place.paleo.age', { age: formatMa(atMa, language) });
  if (paleoUnmoved(distanceM)) {
    const line = splitAtSlot(t('place.paleo.lineUnmoved'));
    return { bearingDeg: null, line, ageText, deepTime: false };
  }
  const direction = t(paleoDirI18nKey(bearingDeg));
  const { key, value } = paleoDistanceReadout(distanceM, language);
  const sentence = deepTime
    ? t('place.paleo.lineDeep', { magnitude: t(paleoMagnitudeI18nKey(distanceM)), direction })
    : t('place.paleo.line', { distance: markSlot(t(key, { value })), direction });
  return { bearingDeg, line: splitAtSlot(sentence), ageText, deepTime };
}

/** Notes on the accuracy of the reading and the data behind it. */
export function paleoNotes(t: Translate, paleo: PlacePaleo, language: string): string[] {
  const isOpen = paleo.deepTime && !paleoUnmoved(paleo.distanceM);
  const basis = basisNote(t, paleo.from, language);
  return [...(isOpen ? [t('place.paleo.deepNote')] : []), ...(basis ? [basis] : [])];
}

function basisNote(t: Translate, from: PlacePaleo['from'], language: string): string | null {
  if (!from) return null;
  const { distanceFromSiteM, formation, pbdbCollectionId: id } = from;
  const distance = distanceText(t, distanceFromSiteM, language);
  if (formation) {
    return t('place.paleo.basisFormation', { formation: formationBareName(formation), distance });
  }
  return id === null ? null : t('place.paleo.basisRecord', { id, distance });
}
