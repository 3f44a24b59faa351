import { createPhoneStore } from '@/foundation/phoneStore';
import { ONBOARDING_INTRO_SEEN_KEY } from '@/foundation/storageKeys';
import { deviceSecureStore } from '@/foundation/storedText';
import { useSession } from '@/session/sessionStore';

/** If this fails, the introduction is shown again at the next start. */
export const writeOnboardingIntroSeen = (): Promise<void> =>
  deviceSecureStore.setAsync(ONBOARDING_INTRO_SEEN_KEY, '1').catch(() => {});

type OnboardingGate = 'checking' | 'show' | 'done';

/** Whether the introduction is shown instead of the tabs. "done" stays until the app restarts. */
export const useOnboardingGate = createPhoneStore<{ gate: OnboardingGate }>(() => ({
  gate: 'checking',
}));

export const passOnboardingGate = (): void => useOnboardingGate.setState({ gate: 'done' });

/** Runs at the start, so that the result is known before the tabs are mounted. */
export async function checkOnboardingGate(): Promise<void> {
  if (useOnboardingGate.getState().gate !== 'checking') return;
  try {
    const isSeen = (await deviceSecureStore.getAsync(ONBOARDING_INTRO_SEEN_KEY)) === '1';
    useOnboardingGate.setState({ gate: isSeen ? 'done' : 'show' });
  } catch {
    // The secure store cannot be read. A signed-in player has most likely seen the introduction;
    // for anybody else, check again after sign-in.
    if (useSession.getState().accessToken) return passOnboardingGate();
    const stop = useSession.subscribe(({ accessToken }) => {
      if (!accessToken) return;
      stop();
      void checkOnboardingGate();
    });
  }
}
