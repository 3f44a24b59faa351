import { secureStore } from '@/platform/secureStore/secureStore';

/** A small text kept over restarts. One that cannot be read counts as missing. */
export function readStoredText(key: string): string | null {
  try {
    return secureStore.get(key);
  } catch {
    return null;
  }
}

/** What cannot be stored still holds for this run. */
export function writeStoredText(key: string, text: string): void {
  try {
    secureStore.set(key, text);
  } catch {
    // The next change is stored again.
  }
}
