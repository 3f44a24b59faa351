import { useSyncExternalStore } from 'react';
import { phoneState } from '../phone/phoneState.web';

/** The phone's state; the caller is drawn again after every change, also of what the app did. */
export function usePhone() {
  useSyncExternalStore(phoneState.subscribe, phoneState.version);
  return phoneState.get();
}
