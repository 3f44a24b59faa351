import { create } from 'zustand';
import { RELAXED_RANGE_KEY } from '@/foundation/storageKeys';
import { type StoredSwitch, storedSwitch } from '@/foundation/storedSwitch';
import { onPlayerChange } from '@/session/sessionStore';
import { isRelaxedRangeActive } from '../relaxedRange';

type RelaxedRangeState = StoredSwitch & {
  /** Sent by the server with every account response. Without it the switch has no effect. */
  grantedRangeM: number | null;
  setGrant: (grantedRangeM: number | null) => void;
};

/** Lets administrators scan from further away. */
export const useRelaxedRangeStore = create<RelaxedRangeState>()((set, get) => ({
  ...storedSwitch(RELAXED_RANGE_KEY, false, set),
  grantedRangeM: null,
  setGrant: (grantedRangeM) => {
    if (grantedRangeM !== get().grantedRangeM) set({ grantedRangeM });
  },
}));

onPlayerChange(() => useRelaxedRangeStore.getState().setGrant(null));

/** Returns the longer range in metres, or null if it is not granted or switched off. */
export const relaxedRangeM = (range: Pick<RelaxedRangeState, 'enabled' | 'grantedRangeM'>) =>
  isRelaxedRangeActive(range) ? range.grantedRangeM : null;
