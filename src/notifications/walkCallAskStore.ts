import { createPhoneStore } from '@/foundation/phoneStore';
import { WALK_CALL_ASK_KEY } from '@/foundation/storageKeys';
import { phoneTexts, writeStoredText } from '@/foundation/storedText';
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
  local: readAsk(),
  settle: () => {
    const local = { ...get().local, settled: true };
    writeStoredText(WALK_CALL_ASK_KEY, serializeWalkCallAsk(local));
    set({ local });
  },
}));

function readAsk(): WalkCallAsk {
  try {
    return parseWalkCallAsk(phoneTexts.get(WALK_CALL_ASK_KEY));
  } catch {
    return { ...WALK_CALL_ASK_EMPTY, settled: true };
  }
}
