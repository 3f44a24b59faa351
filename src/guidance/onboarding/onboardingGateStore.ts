import { createPhoneStore } from '@/foundation/phoneStore';
import { ONBOARDING_INTRO_SEEN_KEY } from '@/foundation/storageKeys';
import { phoneTexts } from '@/foundation/storedText';

/** True once the first-run introduction was seen on this phone. A failed read counts as not seen. */
async function readOnboardingIntroSeen(): Promise<boolean> {
  try {
    return (await phoneTexts.getAsync(ONBOARDING_INTRO_SEEN_KEY)) === '1';
  } catch {
    return false;
  }
}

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
  useOnboardingGate.setState({ gate: (await readOnboardingIntroSeen()) ? 'done' : 'show' });
}
