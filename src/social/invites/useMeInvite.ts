import { useTranslation } from 'react-i18next';
import type { MeInvite } from '@/contract/invites';
import { type OnboardingInvite, onboardingInvite } from '@/guidance/onboarding/onboardingInvite';
import type { OnboardingMode } from '@/guidance/onboarding/onboardingModel';
import { usePassiveMe, usePendingGiftPreview } from '../gifts/giftsQuery';
import { openInviteCodeSheet } from './inviteCodeSheetStore';
import { useInviteStore, usePendingInviteCode } from './inviteStore';

/** The invite data in the player's cached profile. */
export const useMeInvite = (): MeInvite | null => usePassiveMe()?.invite ?? null;

/**
 * Who invited the player. The server's data comes first: the device may have stored another
 * player's invite.
 */
function useInvitedBy(): { name: string | null } | null {
  const known = useMeInvite();
  const here = useInviteStore(({ local }) => local.invitedBy);
  return known ? known.invitedBy : here;
}

const openCodeSheet = () => openInviteCodeSheet();

export function useOnboardingInvite(mode: OnboardingMode): OnboardingInvite {
  const { t } = useTranslation();
  const gift = usePendingGiftPreview();
  const isWaiting = usePendingInviteCode() !== null;
  const invitedBy = useInvitedBy() ?? (isWaiting ? { name: null } : null);
  const codesOpen = useMeInvite()?.redeem.open ?? false;
  return {
    ...onboardingInvite(t, { mode, gift, invitedBy, codesOpen }),
    onCodeLink: openCodeSheet,
  };
}
