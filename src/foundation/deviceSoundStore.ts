import { create } from 'zustand';
import { secureStore } from '@/platform/secureStore/secureStore';
import { DEVICE_SOUND_KEY } from './storageKeys';

type DeviceSoundState = { enabled: boolean; setEnabled(enabled: boolean): void };

/** The player's switch for all sounds of the app. On, unless it was turned off. */
export const useDeviceSoundStore = create<DeviceSoundState>()((set) => ({
  enabled: readEnabled(),
  setEnabled: (enabled) => {
    set({ enabled });
    try {
      secureStore.set(DEVICE_SOUND_KEY, enabled ? 'on' : 'off');
    } catch {
      // The choice holds for this run.
    }
  },
}));

function readEnabled(): boolean {
  try {
    return secureStore.get(DEVICE_SOUND_KEY) !== 'off';
  } catch {
    return true;
  }
}
