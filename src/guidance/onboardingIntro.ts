import { ONBOARDING_INTRO_SEEN_KEY } from '@/foundation/storageKeys';
import { secureStore } from '@/platform/secureStore/secureStore';

/** True once the first-run introduction was seen on this phone. A failed read counts as not seen. */
export async function readOnboardingIntroSeen(): Promise<boolean> {
  try {
    return (await secureStore.getAsync(ONBOARDING_INTRO_SEEN_KEY)) === '1';
  } catch {
    return false;
  }
}
