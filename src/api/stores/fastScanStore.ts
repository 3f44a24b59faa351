import { createPhoneStore } from '@/foundation/phoneStore';
import { FAST_SCAN_KEY } from '@/foundation/storageKeys';
import { type StoredSwitch, storedSwitch } from '@/foundation/storedSwitch';

type FastScanState = StoredSwitch & {
  /**
   * Without the server's permission the switch is turned off. It does not turn on again
   * automatically.
   */
  applyGrant: (granted: boolean) => void;
};

/** Lets administrators scan without the sweep. */
export const useFastScanStore = createPhoneStore<FastScanState>()((set, get) => ({
  ...storedSwitch(FAST_SCAN_KEY, false, set),
  applyGrant: (granted) => {
    if (!granted && get().enabled) get().setEnabled(false);
  },
}));
