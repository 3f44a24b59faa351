import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { TRADE_INTRO_KEY } from '@/foundation/storageKeys';

const file = createJsonFileStore(TRADE_INTRO_KEY);

/** When the phone cannot say, the player is not told again. */
export function readShown(): boolean {
  try {
    return file.read() === true;
  } catch {
    return true;
  }
}

/** Whether the player has been told of trading. */
export const useTradeIntro = createPhoneStore(() => ({ shown: readShown() }));

export const tradeIntroShown = (): boolean => useTradeIntro.getState().shown;

export function markTradeIntroShown(): void {
  if (tradeIntroShown()) return;
  useTradeIntro.setState({ shown: true });
  try {
    file.write(true);
  } catch {
    // It holds for this run.
  }
}
