import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { LOGIN_OFFER_SHOWN_KEY } from '@/foundation/storageKeys';

/** The screen that suggests signing in when the guest's trial is over. */
export const useLoginOffer = createPhoneStore<{
  /** Shown once per device. */
  shown: boolean;
  /** The screen is open, and shows the result of a sign-in on its own. */
  active: boolean;
}>(() => ({ shown: false, active: false }));

keepOnPhone(useLoginOffer, LOGIN_OFFER_SHOWN_KEY, {
  load: (stored) => ({ shown: stored === true }),
  save: ({ shown }) => shown,
});

export const markLoginOfferShown = (): void => useLoginOffer.setState({ shown: true });
export const setLoginOfferActive = (active: boolean): void => useLoginOffer.setState({ active });
export const isLoginOfferActive = (): boolean => useLoginOffer.getState().active;
