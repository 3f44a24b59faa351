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
  /** Stores that the player has decided, and must not be asked again. */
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

/** If the secure store cannot be read yet, the question counts as decided. */
function readAsk(late: (ask: WalkCallAsk) => void): WalkCallAsk {
  const text = readStoredText(WALK_CALL_ASK_KEY, (known) => late(parseWalkCallAsk(known)));
  return text === undefined ? { ...WALK_CALL_ASK_EMPTY, settled: true } : parseWalkCallAsk(text);
}
