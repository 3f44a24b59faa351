import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { writeChanges } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { TRADE_INTRO_KEY } from '@/foundation/storageKeys';

const file = createJsonFileStore(TRADE_INTRO_KEY);

export const readShown = (): boolean => file.read() === true;

/** True once the player has seen the introduction to trading. */
export const useTradeIntro = createPhoneStore(() => ({ shown: readShown() }));
writeChanges(useTradeIntro, ({ shown }) => shown, file.write);

export const tradeIntroShown = (): boolean => useTradeIntro.getState().shown;

export const markTradeIntroShown = (): void => useTradeIntro.setState({ shown: true });
