import { secureStore } from '@/platform/secureStore/secureStore';
import type { SecureStore } from '@/platform/secureStore/secureStoreTypes';
import { forgetMissed, readOrMiss } from './missedTexts';
import type { PhoneText } from './storageKeys';

/** The phone's secure store did not work just now. That says nothing of what it holds. */
export class SecureStoreError extends Error {
  readonly failed: 'reading' | 'storing';
  constructor(failed: 'reading' | 'storing', reason: unknown) {
    super(`secure store, ${failed}: ${String(reason)}`);
    this.failed = failed;
  }
}

/** The key store of Android throws now and then, and works again a moment later. */
const hiccupPausesMs = [50, 150, 400, 800];

/** Rejects with a `SecureStoreError` when it fails for longer than a moment. */
export async function patiently<Result>(
  failed: SecureStoreError['failed'],
  act: () => Promise<Result>,
): Promise<Result> {
  for (const pause of hiccupPausesMs) {
    try {
      return await act();
    } catch {
      await new Promise((resume) => setTimeout(resume, pause));
    }
  }
  return act().catch((reason: unknown) => {
    throw new SecureStoreError(failed, reason);
  });
}

/**
 * The phone's own texts, for whoever must know that one could not be read or stored. Null means that nothing is
 * stored. What is not answered at once is tried again for a moment, and then rejects with a `SecureStoreError`:
 * whoever takes that for nothing makes a known player a new one.
 */
export const phoneTexts: Pick<SecureStore<PhoneText>, 'getAsync' | 'setAsync' | 'deleteAsync'> = {
  getAsync: (key) => patiently('reading', () => secureStore.getAsync(key)),
  setAsync: (key, text) => patiently('storing', () => secureStore.setAsync(key, text)),
  deleteAsync: (key) => patiently('storing', () => secureStore.deleteAsync(key)),
};

/**
 * A small text kept over restarts; null when there is none, undefined while the phone cannot say so. In that
 * case `late` gets it as soon as it can be read.
 */
export const readStoredText = (
  key: PhoneText,
  late: (text: string | null) => void = () => {},
): string | null | undefined => readOrMiss(key, late);

/** What cannot be stored still holds for this run, and the next change is stored again. Tells whether it was. */
export function writeStoredText(key: PhoneText, text: string): boolean {
  forgetMissed(key);
  try {
    secureStore.set(key, text);
    return true;
  } catch {
    return false;
  }
}
