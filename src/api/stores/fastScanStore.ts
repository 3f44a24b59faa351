import { createPhoneStore } from '@/foundation/phoneStore';
import { FAST_SCAN_KEY } from '@/foundation/storageKeys';
import { readStoredSwitch, writeStoredSwitch } from '@/foundation/storedSwitch';

type FastScanState = {
  enabled: boolean;
  setEnabled: (enabled: boolean) => void;
  /** Without the server's grant the switch goes off, and stays off until the player turns it on. */
  applyGrant: (granted: boolean) => void;
};

/** The administrator's scan without the sweep. */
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
