import type { PhoneText } from './storageKeys';
import { readStoredValue, writeStoredText } from './storedText';

export type StoredSwitch = { enabled: boolean; setEnabled: (enabled: boolean) => void };

/** State of a store with a switch that is kept on the device. `initial` is used until it is changed. */
export const storedSwitch = (
  key: PhoneText,
  initial: boolean,
  set: (change: Pick<StoredSwitch, 'enabled'>) => void,
): StoredSwitch => ({
  enabled: readStoredValue(
    key,
    (text) => text === 'on' || (text !== 'off' && initial),
    initial,
    (enabled) => set({ enabled }),
  ),
  setEnabled: (enabled) => {
    writeStoredText(key, enabled ? 'on' : 'off');
    set({ enabled });
  },
});
