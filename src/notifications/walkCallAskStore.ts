import { createPhoneStore } from '@/foundation/phoneStore';
import { WALK_CALL_ASK_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import {
  parseWalkCallAsk,
  serializeWalkCallAsk,
  WALK_CALL_ASK_EMPTY,
  type WalkCallAsk,
} from './walkCallAsk';

type WalkCallAskState = {
  local: WalkCallAsk;
  /** The player has decided about the call to a walk, and need not be asked about it. */
  settle: () => void;
};

export const useWalkCallAsk = createPhoneStore<WalkCallAskState>()((set, get) => ({
  local: readAsk((local) => set({ local })),
  settle: () => {
    const local = { ...get().local, settled: true };
    writeStoredText(WALK_CALL_ASK_KEY, serializeWalkCallAsk(local));
    set({ local });
  },
}));

/** While the phone cannot say what the player has decided, nobody is asked. */
function readAsk(late: (ask: WalkCallAsk) => void): WalkCallAsk {
  const text = readStoredText(WALK_CALL_ASK_KEY, (known) => late(parseWalkCallAsk(known)));
  return text === undefined ? { ...WALK_CALL_ASK_EMPTY, settled: true } : parseWalkCallAsk(text);
}
