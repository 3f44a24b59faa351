import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { LOGIN_OFFER_SHOWN_KEY } from '@/foundation/storageKeys';

/** The screen that offers a guest to sign in once the trial is over. */
export const useLoginOffer = createPhoneStore<{
  /** On this phone it comes once. */
  shown: boolean;
  /** It is on the screen, and tells by itself how a sign-in went. */
  active: boolean;
}>(() => ({ shown: false, active: false }));

keepOnPhone(useLoginOffer, LOGIN_OFFER_SHOWN_KEY, {
  load: (stored) => ({ shown: stored === true }),
  save: ({ shown }) => shown,
});

export const markLoginOfferShown = (): void => useLoginOffer.setState({ shown: true });
export const setLoginOfferActive = (active: boolean): void => useLoginOffer.setState({ active });
export const isLoginOfferActive = (): boolean => useLoginOffer.getState().active;
