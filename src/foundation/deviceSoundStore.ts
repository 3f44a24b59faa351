import { create } from 'zustand';
import { DEVICE_SOUND_KEY } from './storageKeys';
import { readStoredSwitch, writeStoredSwitch } from './storedSwitch';

type DeviceSoundState = { enabled: boolean; setEnabled(enabled: boolean): void };

export const useDeviceSoundStore = create<DeviceSoundState>()((set) => ({
  enabled: readStoredSwitch(DEVICE_SOUND_KEY, true, (enabled) => set({ enabled })),
  setEnabled: (enabled) => {
    writeStoredSwitch(DEVICE_SOUND_KEY, enabled);
    set({ enabled });
  },
}));
