import type { Card, Silhouette } from '@/api/records/card';
import type { ScanAnswer, ScanGeology } from '@/api/records/scan';
import { silhouetteImageUrl } from '@/cards/assetUrls';
import type { CardPosterProps } from '@/cards/CardPoster';
import { cardAge, dominantEra } from '@/cards/cardAge';
import { type CreatureRecord, cardFace } from '@/cards/cardFace';
import { type ScanCardFinish, scanCardFinishOf } from '@/cards/cardFinish';
import { labelCardKind, labelCardRarity } from '@/cards/cardLabels';
import { optionalLabel } from '@/cards/placeWording';
import { posterA11y } from '@/cards/posterTexts';
import { taxonDisplayName, taxonSubtitle } from '@/cards/taxonNames';
import { compassI18nKey } from '@/foundation/compassPoint';
import type { Translate } from '@/i18n/translate';
import { distanceText } from './nextStep';

export type FindPosterSlot = {
  kind: 'poster';
  poster: Omit<CardPosterProps, 'width'>;
  /** Spoken by a screen reader. */
  a11y: string;
  /** The picture's credit. */
  attribution: string | null;
  /** What a press on the poster opens. */
  open: { to: 'card'; id: string } | { to: 'assemblies' };
  /** The find in words, for a friend. */
  share: string | null;
  finish: ScanCardFinish | null;
};

export type FindPlateSlot = {
  kind: 'plate';
  icon: 'layers-outline' | 'checkmark-done';
  text: string;
  note: string | null;
};

/** What stands in the poster's place on a find screen. */
export type FindSlot = FindPosterSlot | FindPlateSlot;

/** Stands where there is nothing to draw. */
export const plainPlate = (text = '', note: string | null = null): FindPlateSlot => ({
  kind: 'plate',
  icon: 'layers-outline',
  text,
  note,
});

export function findSlotOf(
  t: Translate,
  answer: ScanAnswer,
  lang: string,
  posterWidth: number,
): FindSlot {
  const { status, card, geology } = answer;
  if (status === 'card' && card) return cardSlot(t, card, geology, lang, posterWidth);
  if (status === 'sample') return partSlot(t, answer, posterWidth);
  if (status === 'site_read') return siteReadPlate(t, answer);
  if (status === 'no_content') return emptyPlate(t, answer, lang);
  return plainPlate();
}

/** What the posters of a whole creature and of one under way have in common. */
function creatureOf(t: Translate, record: CreatureRecord, geology: ScanGeology, width: number) {
  const face = cardFace(record);
  const age = cardAge(face, geology);
  const era = dominantEra(age);
  const silhouetteUrl = silhouetteImageUrl(face.silhouette, width);
  return {
    face,
    eraName: t(era.i18nKey),
    kindName: labelCardKind(t, face.kind),
    attribution: silhouetteUrl && face.silhouette ? creditLine(t, face.silhouette) : null,
    poster: {
      track: 'SPECIES' as const,
      kind: face.kind,
      era,
      latinName: face.taxon.name,
      silhouetteUrl,
      age,
    },
  };
}

function cardSlot(
  t: Translate,
  card: Card,
  geology: ScanGeology,
  lang: string,
  width: number,
): FindSlot {
  const { face, eraName, kindName, attribution, poster } = creatureOf(t, card, geology, width);
  if (!face.taxon.name) return plainPlate();
  const finish = scanCardFinishOf(card);
  const seal = finish.seal !== null;
  const { primary: name, latin } = taxonDisplayName(face.taxon, lang);
  const shareKey = face.kind === 'CONFIRMED' ? 'confirmed' : 'inferred';
  return {
    kind: 'poster',
    poster: {
      ...poster,
      finish: finish.finish,
      seal,
      name,
      subtitle: latin ?? taxonSubtitle(face.taxonDetail),
      nameIsLatin: latin === null,
      extant: face.taxonDetail?.extant === true,
      copies: card.copies,
      studyStep: card.sample?.study.step ?? null,
    },
    a11y: posterA11y(t, {
      name,
      era: eraName,
      kind: kindName,
      rarity: labelCardRarity(t, finish.finish),
      seal,
    }),
    attribution,
    open: { to: 'card', id: card.id },
    share: t(`celebrate.find.shareText.${shareKey}`, { name, era: eraName }),
    finish,
  };
}

function partSlot(t: Translate, { assembly, geology }: ScanAnswer, width: number): FindSlot {
  const name = t('celebrate.find.partName');
  if (!assembly) return plainPlate(name);
  const { eraName, kindName, attribution, poster } = creatureOf(t, assembly, geology, width);
  const { partsResolved: done, partsRequired: total, copies } = assembly;
  return {
    kind: 'poster',
    poster: { ...poster, finish: 'COMMON', name, assembly: { done, total }, copies },
    a11y: posterA11y(t, { name, era: eraName, kind: kindName }),
    attribution,
    open: { to: 'assemblies' },
    share: null,
    finish: null,
  };
}

function siteReadPlate(t: Translate, { reading }: ScanAnswer): FindSlot {
  const note =
    reading &&
    t('scan.readingProgress', { completed: reading.completedCount, total: reading.candidateCount });
  return {
    kind: 'plate',
    icon: 'checkmark-done',
    text: t('scan.outcome.siteRead'),
    note: note ?? null,
  };
}

function emptyPlate(t: Translate, { reason, nearest }: ScanAnswer, lang: string): FindSlot {
  const text = reason ? (optionalLabel(t, `scan.empty.${reason}`) ?? reason) : '';
  if (!nearest?.distance) return plainPlate(text);
  const { meters, bearingDeg } = nearest.distance;
  const distance = distanceText(t, meters, lang);
  return plainPlate(
    text,
    t('scan.nearestFind', { distance, direction: t(compassI18nKey(bearingDeg)) }),
  );
}

function creditLine(t: Translate, { attribution: author, licenseCode }: Silhouette): string {
  const license = licenseCode ?? t('card.noValue');
  return author
    ? t('card.imageAttribution', { author, license })
    : t('card.imageAttributionAnon', { license });
}
