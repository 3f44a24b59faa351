import { create } from 'zustand';
import { DEVICE_SOUND_KEY } from './storageKeys';
import { type StoredSwitch, storedSwitch } from './storedSwitch';

export const useDeviceSoundStore = create<StoredSwitch>()((set) =>
  storedSwitch(DEVICE_SOUND_KEY, true, set),
);
