import { badgeTitle } from '@/badges/badgeTexts';
import type { Look, LookCondition } from '@/contract/looks';
import type { Translate } from '@/i18n/translate';

/** What the texts of a condition name. */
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

/** Under a look that is still locked: how it is earned, in two or three words. */
export const conditionLabel = (t: Translate, { condition }: Look): string =>
  t(`looks.cond.${wordsOf(condition)}`, conditionParams(condition, t));

/** The same in a sentence. */
export const conditionHint = (t: Translate, { condition }: Look): string =>
  t(`looks.hint.${wordsOf(condition)}`, conditionParams(condition, t));
