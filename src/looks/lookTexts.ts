import { badgeTitle } from '@/badges/badgeTexts';
import type { Look, LookCondition } from '@/contract/looks';
import type { Translate } from '@/i18n/translate';

export function conditionParams(condition: LookCondition, t: Translate): Record<string, unknown> {
  switch (condition.kind) {
    case 'level':
      return { level: condition.level };
    case 'season':
      return { month: t(`looks.month.${condition.month}`, { defaultValue: '' }) };
    case 'badge':
      return { badge: badgeTitle(t, condition.badgeId) };
    case 'event':
      return {
        event: t(`looks.event.${condition.eventId}`, { defaultValue: t('looks.event.unnamed') }),
      };
    case 'starter':
    case 'gift':
    case 'inviteFriend':
    case 'inviteHost':
    case 'other':
      return {};
  }
}

const wordsOf = ({ kind }: LookCondition) => (kind === 'other' ? 'unnamed' : kind);

/** How a locked look is earned, in two or three words. */
export const conditionLabel = (t: Translate, { condition }: Look): string =>
  t(`looks.cond.${wordsOf(condition)}`, conditionParams(condition, t));

/** How a locked look is earned, as a sentence. */
export const conditionHint = (t: Translate, { condition }: Look): string =>
  t(`looks.hint.${wordsOf(condition)}`, conditionParams(condition, t));
