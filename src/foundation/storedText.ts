import { secureStore } from '@/platform/secureStore/secureStore';
import type { SecureStore } from '@/platform/secureStore/secureStoreTypes';
import type { PhoneText } from './storageKeys';

/** The phone's own texts, for whoever must know that one could not be read or stored. */
export const phoneTexts: SecureStore<PhoneText> = secureStore;

/** A small text kept over restarts. One that cannot be read counts as missing. */
export function readStoredText(key: PhoneText): string | null {
  try {
    return secureStore.get(key);
  } catch {
    return null;
  }
}

/** What cannot be stored still holds for this run. */
export function writeStoredText(key: PhoneText, text: string): void {
  try {
    secureStore.set(key, text);
  } catch {
    // The next change is stored again.
  }
}
