import { createPhoneStore } from '@/foundation/phoneStore';
import { WALK_CALL_ASK_KEY } from '@/foundation/storageKeys';
import { readStoredValue, writeStoredText } from '@/foundation/storedText';
import {
  parseWalkCallAsk,
  serializeWalkCallAsk,
  WALK_CALL_ASK_EMPTY,
  type WalkCallAsk,
} from './walkCallAsk';

type WalkCallAskState = {
  local: WalkCallAsk;
  /** Stores that the player has decided, and must not be asked again. */
  settle: () => void;
};

export const useWalkCallAsk = createPhoneStore<WalkCallAskState>()((set, get) => ({
  // While the secure store cannot be read, the question counts as decided.
  local: readStoredValue(
    WALK_CALL_ASK_KEY,
    parseWalkCallAsk,
    { ...WALK_CALL_ASK_EMPTY, settled: true },
    (local) => set({ local }),
  ),
  settle: () => {
    const local = { ...get().local, settled: true };
    writeStoredText(WALK_CALL_ASK_KEY, serializeWalkCallAsk(local));
    set({ local });
  },
}));
