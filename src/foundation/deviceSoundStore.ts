import { create } from 'zustand';
import { DEVICE_SOUND_KEY } from './storageKeys';
import { type StoredSwitch, storedSwitch } from './storedSwitch';

type DeviceSoundState = StoredSwitch;

export const useDeviceSoundStore = create<DeviceSoundState>()((set) =>
  storedSwitch(DEVICE_SOUND_KEY, true, set),
);
