import { createPhoneStore } from '@/foundation/phoneStore';
import { FAST_SCAN_KEY } from '@/foundation/storageKeys';
import { readStoredSwitch, writeStoredSwitch } from '@/foundation/storedSwitch';

type FastScanState = {
  enabled: boolean;
  setEnabled: (enabled: boolean) => void;
  /**
   * Without the server's permission the switch is turned off. It does not turn on again
   * automatically.
   */
  applyGrant: (granted: boolean) => void;
};

/** Lets administrators scan without the sweep. */
export const useFastScanStore = createPhoneStore<FastScanState>()((set, get) => ({
  enabled: readStoredSwitch(FAST_SCAN_KEY, false, (enabled) => set({ enabled })),
  setEnabled: (enabled) => {
    writeStoredSwitch(FAST_SCAN_KEY, enabled);
    set({ enabled });
  },
  applyGrant: (granted) => {
    if (!granted && get().enabled) get().setEnabled(false);
  },
}));
