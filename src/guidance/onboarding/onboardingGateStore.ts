import { createPhoneStore } from '@/foundation/phoneStore';
import { ONBOARDING_INTRO_SEEN_KEY } from '@/foundation/storageKeys';
import { phoneTexts } from '@/foundation/storedText';
import { useSession } from '@/session/sessionStore';

/** What cannot be stored shows once more at the next start. */
export const writeOnboardingIntroSeen = (): Promise<void> =>
  phoneTexts.setAsync(ONBOARDING_INTRO_SEEN_KEY, '1').catch(() => {});

type OnboardingGate = 'checking' | 'show' | 'done';

/** Whether the introduction still stands before the tabs. Once done, it stays done for the run. */
export const useOnboardingGate = createPhoneStore<{ gate: OnboardingGate }>(() => ({
  gate: 'checking',
}));

export const passOnboardingGate = (): void => useOnboardingGate.setState({ gate: 'done' });

/** At the start, so that the answer is there before the tabs are. */
export async function checkOnboardingGate(): Promise<void> {
  if (useOnboardingGate.getState().gate !== 'checking') return;
  try {
    const isSeen = (await phoneTexts.getAsync(ONBOARDING_INTRO_SEEN_KEY)) === '1';
    useOnboardingGate.setState({ gate: isSeen ? 'done' : 'show' });
  } catch {
    // What cannot be read is there. Until somebody plays, the phone may still say so.
    if (useSession.getState().accessToken) return passOnboardingGate();
    const stop = useSession.subscribe(({ accessToken }) => {
      if (!accessToken) return;
      stop();
      void checkOnboardingGate();
    });
  }
}
