import { create } from 'zustand';
import { RELAXED_RANGE_KEY } from '@/foundation/storageKeys';
import { readStoredSwitch, writeStoredSwitch } from '@/foundation/storedSwitch';
import { onPlayerChange } from '@/session/sessionStore';
import { isRelaxedRangeActive } from '../relaxedRange';

type RelaxedRangeState = {
  enabled: boolean;
  /** Given by the server with every account answer; without it the switch does nothing. */
  grantedRangeM: number | null;
  setEnabled: (enabled: boolean) => void;
  setGrant: (grantedRangeM: number | null) => void;
};

/** The administrator's extended reach. */
export const useRelaxedRangeStore = create<RelaxedRangeState>()((set, get) => ({
  enabled: readStoredSwitch(RELAXED_RANGE_KEY, false, (enabled) => set({ enabled })),
  grantedRangeM: null,
  setEnabled: (enabled) => {
    writeStoredSwitch(RELAXED_RANGE_KEY, enabled);
    set({ enabled });
  },
  setGrant: (grantedRangeM) => {
    if (grantedRangeM !== get().grantedRangeM) set({ grantedRangeM });
  },
}));

onPlayerChange(() => useRelaxedRangeStore.getState().setGrant(null));

/** The wider reach in metres while it is granted and switched on, else null. */
export const relaxedRangeM = (range: Pick<RelaxedRangeState, 'enabled' | 'grantedRangeM'>) =>
  isRelaxedRangeActive(range) ? range.grantedRangeM : null;
