import { type ScanCardFinish, scanCardFinishOf } from '@/cards/cardFinish';
import { labelCardKind, labelCardRarity } from '@/cards/cardLabels';
import { creatureFigure, creaturePoster, type PosterContent } from '@/cards/cardPosters';
import { pictureCredit } from '@/cards/pictureCredit';
import { posterA11y } from '@/cards/posterTexts';
import type { Card } from '@/contract/card';
import type { ScanAnswer, ScanGeology } from '@/contract/scan';
import { compassI18nKey } from '@/foundation/compassPoint';
import type { IconName } from '@/foundation/ui/iconNames';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';

type FindPosterSlot = {
  kind: 'poster';
  poster: PosterContent;
  /** Screen reader label. */
  a11y: string;
  attribution: string | null;
  /** The screen that opens when the poster is pressed. */
  open: { to: 'card'; id: string } | { to: 'assemblies' };
  /** Text for sharing the find. */
  share: string | null;
  finish: ScanCardFinish | null;
};

type FindPlateSlot = {
  kind: 'plate';
  icon: IconName;
  text: string;
  note: string | null;
};

/** A find's poster, or a plate with text if there is no card. */
export type FindSlot = FindPosterSlot | FindPlateSlot;

type FindToShare = { cardId: string; text: string };

export function scanShareAllowed({ status, card, album }: ScanAnswer): boolean {
  if (status !== 'card' || !card || card.track === 'PLACE') return false;
  return !card.isDuplicate || album?.outcome === 'goldCell' || album?.outcome === 'extra';
}

/** The fallback if there is nothing else to show. */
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

/** Texts for the posters of all creatures. */
function toldOf(t: Translate, { face, figure }: ReturnType<typeof creatureFigure>) {
  const { silhouette } = face;
  return {
    era: t(figure.era.i18nKey),
    kind: labelCardKind(t, face.kind),
    attribution:
      figure.silhouetteUrl && silhouette
        ? pictureCredit(t, silhouette.attribution, silhouette.licenseCode)
        : null,
  };
}

function cardSlot(
  t: Translate,
  card: Card,
  geology: ScanGeology,
  lang: string,
  width: number,
): FindSlot {
  const creature = creatureFigure(card, width, geology);
  if (!creature.face.taxon.name) return plainPlate();
  const { era, kind, attribution } = toldOf(t, creature);
  const poster = creaturePoster(card, lang, width, geology);
  const { name, seal } = poster;
  const shareKey = creature.face.kind === 'CONFIRMED' ? 'confirmed' : 'inferred';
  return {
    kind: 'poster',
    poster: { ...poster, studyStep: card.sample?.study.step ?? null },
    a11y: posterA11y(t, { name, era, kind, rarity: labelCardRarity(t, poster.finish), seal }),
    attribution,
    open: { to: 'card', id: card.id },
    share: t(`celebrate.find.shareText.${shareKey}`, { name, era }),
    finish: scanCardFinishOf(card),
  };
}

function partSlot(t: Translate, { assembly, geology }: ScanAnswer, width: number): FindSlot {
  const name = t('celebrate.find.partName');
  if (!assembly) return plainPlate(name);
  const creature = creatureFigure(assembly, width, geology);
  const { era, kind, attribution } = toldOf(t, creature);
  const { partsResolved: done, partsRequired: total, copies } = assembly;
  return {
    kind: 'poster',
    poster: { ...creature.figure, finish: 'COMMON', name, assembly: { done, total }, copies },
    a11y: posterA11y(t, { name, era, kind }),
    attribution,
    open: { to: 'assemblies' },
    share: null,
    finish: null,
  };
}

function siteReadPlate(t: Translate, { reading }: ScanAnswer): FindSlot {
  const { completedCount: completed = null, candidateCount: total } = reading ?? {};
  return {
    kind: 'plate',
    icon: 'checkmark-done',
    text: t('scan.outcome.siteRead'),
    note: total && completed !== null ? t('scan.readingProgress', { completed, total }) : null,
  };
}

function emptyPlate(t: Translate, { reason, nearest }: ScanAnswer, lang: string): FindSlot {
  const text = reason ? (optionalLabel(t, `scan.empty.${reason}`) ?? reason) : '';
  const { meters = 0, bearingDeg = null } = nearest?.distance ?? {};
  if (bearingDeg === null) return plainPlate(text);
  const distance = distanceText(t, meters, lang);
  return plainPlate(
    text,
    t('scan.nearestFind', { distance, direction: t(compassI18nKey(bearingDeg)) }),
  );
}

/**
 * Text for sharing the find. Null unless the card is new, or a repeat that counts for the album.
 */
export function findToShare(t: Translate, answer: ScanAnswer, lang: string): FindToShare | null {
  const { card } = answer;
  if (!card || !scanShareAllowed(answer)) return null;
  const slot = findSlotOf(t, answer, lang, 0);
  const text = slot.kind === 'poster' ? slot.share : null;
  return text === null ? null : { cardId: card.id, text };
}
