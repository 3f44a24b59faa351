import { armCoach } from '@/coach/coachStore';
import { OnboardingFlow } from '@/guidance/onboarding/OnboardingFlow';
import { passOnboardingGate } from '@/guidance/onboarding/onboardingGateStore';
import { requestOnboardingHandoff } from '@/guidance/onboarding/onboardingHandoffStore';
import type { OnboardingDoneReason } from '@/guidance/onboarding/onboardingModel';
import { takeEarlyMapPoints } from '@/map/explore/mapPointsActions';
import { useSession } from '@/session/sessionStore';
import { openSignInSheet } from '@/signIn/signInSheetStore';
import { useOnboardingInvite } from '@/social/invites/useMeInvite';

const signIn = () => openSignInSheet('intro');

function goOn(reason: OnboardingDoneReason): void {
  if (reason === 'scanHere' || reason === 'toPoint') requestOnboardingHandoff(reason);
  // A player who already had an account needs no coach marks.
  if (reason !== 'signedIn') armCoach();
  passOnboardingGate();
}

/** Shown on a new device instead of the tabs. */
export function Introduction() {
  const kind = useSession((session) => session.accountKind);
  return (
    <OnboardingFlow
      mode="first"
      invite={useOnboardingInvite('first')}
      signedIn={kind === 'account'}
      onSignIn={kind === 'guest' ? signIn : undefined}
      onPoints={takeEarlyMapPoints}
      onDone={goOn}
    />
  );
}
