import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { TRADE_INTRO_KEY } from '@/foundation/storageKeys';

/** True once the player has seen the introduction to trading. */
export const useTradeIntro = createPhoneStore(() => ({ shown: false }));

keepOnPhone(useTradeIntro, TRADE_INTRO_KEY, {
  load: (stored) => ({ shown: stored === true }),
  save: ({ shown }) => shown,
});

export const tradeIntroShown = (): boolean => useTradeIntro.getState().shown;

export const markTradeIntroShown = (): void => useTradeIntro.setState({ shown: true });
