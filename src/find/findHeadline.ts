import { cardFace } from '@/cards/cardFace';
import { scanCardFinishOf } from '@/cards/cardFinish';
import type { ScanAnswer, ScanStatus } from '@/contract/scan';
import { isKnownCode } from '@/contract/unknownCode';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { celebrationOf } from '@/reveal/celebration';

const plainKeys: Record<ScanStatus, TextKey> = {
  card: 'celebrate.find.title.newInferred',
  sample: 'celebrate.find.partName',
  site_read: 'celebrate.find.title.siteRead',
  no_content: 'celebrate.find.title.empty',
};

/** A headline from the status alone. Empty for a status that this version does not know. */
export const plainHeadlineOf = (t: Translate, { status }: ScanAnswer): string =>
  isKnownCode(status, plainKeys) ? t(plainKeys[status]) : '';

export function findHeadlineOf(t: Translate, answer: ScanAnswer): string {
  const { meetCount, part, headlineKey } = celebrationOf(answer);
  if (part) return t('celebrate.summary.part', part);

  const { card } = answer;
  if (answer.status !== 'card' || !card) return plainHeadlineOf(t, answer);
  if (scanCardFinishOf(card).upgraded) return t('cardRarity.upgraded');
  if (card.sample) return t(`study.find.title.${card.sample.added ? 'added' : 'taken'}`);
  if (meetCount !== null) return t('celebrate.find.title.again', { count: meetCount });
  if (headlineKey) return t(headlineKey);
  return cardFace(card).kind === 'CONFIRMED'
    ? t('celebrate.find.title.newConfirmed')
    : plainHeadlineOf(t, answer);
}
