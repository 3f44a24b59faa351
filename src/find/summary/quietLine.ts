import { rockLabelKey } from '@/cards/rockCatalogue';
import type { NewbieGiftKind } from '@/contract/guidance';
import type { ScanAnswer } from '@/contract/scan';
import { isKnownCode } from '@/contract/unknownCode';
import type { WalkTaskAction } from '@/contract/walks';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { scanJustFoundFirst } from '@/points/firstFinderLine';
import { celebrationOf } from '@/reveal/celebration';
import { walkTaskAmount, walkTaskReached } from '@/walks/walkTaskTexts';

/** One additional line of text in the report. */
export type FindQuietLine = {
  text: string;
  /** The card that opens when the line is pressed. */
  cardId: string | null;
  hint: string | null;
  /** True if the player is the first finder here. */
  flag?: boolean;
};

const line = (text: string, rest?: Partial<FindQuietLine>): FindQuietLine => ({
  text,
  cardId: null,
  hint: null,
  ...rest,
});

/** The most important news that applies. */
export function findQuietLineOf(
  t: Translate,
  lang: string,
  answer: ScanAnswer,
  walkTask: WalkTaskAction | null,
): FindQuietLine | null {
  const { status, replayed, card, starterKit } = answer;
  const distanceM = celebrationOf(answer).stamp?.distanceM ?? null;
  if (distanceM !== null) {
    return line(t('celebrate.stamp.distance', { distance: distanceText(t, distanceM, lang) }));
  }
  if (status === 'card' && !replayed && card?.giftRibbonCleared) {
    return line(t('gifts.ribbon.selfFound'));
  }
  const newbie = newbieQuietTextOf(t, answer);
  if (newbie !== null) return line(newbie);
  if (!replayed && starterKit?.status === 'open' && starterKit.doneNow?.length) {
    const { done, total } = starterKit;
    return line(t('starterKit.quiet.progress', { done, total }));
  }
  if (scanJustFoundFirst(answer)) return line(t('firstFinder.scanResult'), { flag: true });
  if (replayed) return line(t('scan.replayed'));
  return groundLine(t, answer) ?? walkTaskLine(t, lang, walkTask);
}

/** The card of the place or rock that came with the find. */
function groundLine(
  t: Translate,
  { status, placeCard, stratumCard }: ScanAnswer,
): FindQuietLine | null {
  if (status !== 'card' && status !== 'sample') return null;
  if (placeCard) {
    const areal = placeCard.place?.areal;
    const name =
      placeCard.name?.trim() ||
      (optionalLabel(t, areal && `areal.${areal}`) ?? t('place.headline.unnamed'));
    return line(t('celebrate.find.quiet.place', { name }), { cardId: placeCard.id });
  }
  if (!stratumCard) return null;
  const rock = t(rockLabelKey(stratumCard.stratum?.rockKey));
  return line(t('celebrate.summary.rock', { rock }), {
    cardId: stratumCard.id,
    hint: t('celebrate.find.openCardHint'),
  });
}

function walkTaskLine(
  t: Translate,
  lang: string,
  event: WalkTaskAction | null,
): FindQuietLine | null {
  if (!event || event.completedNow) return null;
  const { progress, target, unit } = event.task;
  const done = walkTaskReached(progress, unit, lang);
  const total = walkTaskAmount(target, unit, lang);
  return line(t('celebrate.find.quiet.walkTask', { done, total }));
}

const newbieGiftKeys: Record<NewbieGiftKind, TextKey> = {
  signal: 'newbieWeek.quiet.signal',
  shinyNext: 'newbieWeek.quiet.shiny',
  xp: 'newbieWeek.quiet.xp',
  cosmetic: 'newbieWeek.quiet.look',
  weekScreen: 'newbieWeek.quiet.week',
};

/** Progress in the newbie week. */
export function newbieQuietTextOf(t: Translate, answer: ScanAnswer): string | null {
  const { replayed, newbieDay, status, card } = answer;
  if (replayed) return null;
  if (!newbieDay || newbieDay.cell < 2) {
    const shines = status === 'card' && card?.fromGift === 'newbieWeek';
    return shines ? t('newbieWeek.quiet.shinyNow') : null;
  }
  const { cell, gift } = newbieDay;
  if (gift?.state === 'waiting') return t('newbieWeek.quiet.waiting');
  const { kind = null, xp } = gift ?? {};
  const isTold =
    kind !== null && isKnownCode(kind, newbieGiftKeys) && (kind !== 'xp' || xp != null);
  return isTold ? t(newbieGiftKeys[kind], { xp }) : t('newbieWeek.quiet.cell', { cell });
}
