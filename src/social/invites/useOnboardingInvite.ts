import { useTranslation } from 'react-i18next';
import { type OnboardingInvite, onboardingInvite } from '@/guidance/onboarding/onboardingInvite';
import type { OnboardingMode } from '@/guidance/onboarding/onboardingModel';
import { usePendingGiftPreview } from '../gifts/giftsQuery';

/** What the introduction tells of friends. */
export function useOnboardingInvite(mode: OnboardingMode): OnboardingInvite {
  const { t } = useTranslation();
  const gift = usePendingGiftPreview();
  return {
    ...onboardingInvite(t, { mode, gift, invitedBy: null, codesOpen: false }),
    onCodeLink: () => {},
  };
}
