import type { Translate } from '@/i18n/translate';
import type { OnboardingMode } from './onboardingModel';

/** Texts about gifts and invites in the first step. */
export type OnboardingInvite = {
  line: { title: string; sub: string } | null;
  /** Label of the button for entering a friend's code. */
  codeLink: string | null;
  onCodeLink: () => void;
};

type Facts = {
  mode: OnboardingMode;
  /** An unopened gift. The giver's name may be unknown. */
  gift: { from: string | null } | null;
  invitedBy: { name: string | null } | null;
  /** The player can still enter a friend's code. */
  codesOpen: boolean;
};

/** If there is a gift, it is shown instead of the invite that it came with. */
export function onboardingInvite(t: Translate, { mode, gift, invitedBy, codesOpen }: Facts) {
  const friend = t('invite.nameFallback');
  const giftLine = gift && {
    title: t('gifts.onboard.line1', { name: gift.from || friend }),
    sub: t('gifts.onboard.line2'),
  };
  const inviteLine = invitedBy && {
    title: t('invite.onboard.line1', { name: invitedBy.name || friend }),
    sub: t('invite.onboard.line2'),
  };
  const line = giftLine ?? inviteLine;
  const mayEnter = mode === 'first' && !line && codesOpen;
  return { line, codeLink: mayEnter ? t('invite.onboard.haveCode') : null };
}
