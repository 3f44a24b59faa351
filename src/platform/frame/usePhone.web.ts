import { useSyncExternalStore } from 'react';
import { phoneState } from '../phone/phoneState.web';

/** The simulated phone's state. Re-renders after every change, including the app's own events. */
export function usePhone() {
  useSyncExternalStore(phoneState.subscribe, phoneState.version);
  return phoneState.get();
}
