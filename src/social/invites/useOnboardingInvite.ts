import { useTranslation } from 'react-i18next';
import { type OnboardingInvite, onboardingInvite } from '@/guidance/onboarding/onboardingInvite';
import type { OnboardingMode } from '@/guidance/onboarding/onboardingModel';
import { usePendingGiftPreview } from '../gifts/giftsQuery';
import { openInviteCodeSheet } from './inviteCodeSheetStore';
import { usePendingInviteCode } from './inviteStore';
import { useInvitedBy, useMeInvite } from './useMeInvite';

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
