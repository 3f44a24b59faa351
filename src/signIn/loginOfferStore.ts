import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { LOGIN_OFFER_SHOWN_KEY } from '@/foundation/storageKeys';

const mark = createJsonFileStore(LOGIN_OFFER_SHOWN_KEY);

/** The screen that offers a guest to sign in once the trial is over. */
export const useLoginOffer = createPhoneStore<{
  /** On this phone it comes once. */
  shown: boolean;
  /** It is on the screen, and tells by itself how a sign-in went. */
  active: boolean;
}>(() => ({ shown: mark.read() === true, active: false }));

export function markLoginOfferShown(): void {
  useLoginOffer.setState({ shown: true });
  try {
    mark.write(true);
  } catch {
    // It comes once more after the next start.
  }
}

export const setLoginOfferActive = (active: boolean): void => useLoginOffer.setState({ active });
export const isLoginOfferActive = (): boolean => useLoginOffer.getState().active;
