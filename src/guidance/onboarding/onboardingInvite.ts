import type { Translate } from '@/i18n/translate';
import type { OnboardingMode } from './onboardingModel';

/** What friends have to do with the player's start: told on the first step. */
export type OnboardingInvite = {
  line: { title: string; sub: string } | null;
  /** The way to enter a friend's code. */
  codeLink: string | null;
  onCodeLink: () => void;
};

type Facts = {
  mode: OnboardingMode;
  /** Waits for the player, from somebody whose name may not be known. */
  gift: { from: string | null } | null;
  invitedBy: { name: string | null } | null;
  /** The player may still enter a friend's code. */
  codesOpen: boolean;
};

/** A gift says more than the invite that it came with. */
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
