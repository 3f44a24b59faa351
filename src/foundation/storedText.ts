import { type SecureStore, secureStore } from '@/platform/secureStore/secureStore';
import { forgetMissed, readOrRetryLater } from './secureReadRetry';
import type { PhoneText } from './storageKeys';

/** The secure store failed. The entry may still exist. */
export class SecureStoreError extends Error {
  readonly failed: 'reading' | 'storing';
  constructor(failed: 'reading' | 'storing', reason: unknown) {
    super(`secure store, ${failed}: ${String(reason)}`);
    this.failed = failed;
  }
}

/**
 * Android's key store sometimes throws, and works again a moment later. These are the pauses
 * between retries.
 */
const hiccupPausesMs = [50, 150, 400, 800];

/** Retries, and rejects with a `SecureStoreError` if it still fails. */
export async function withRetries<Result>(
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
 * Secure-store entries that belong to the device. Null means that there is no entry; a failure
 * rejects with a `SecureStoreError`. Never treat a failure as null: an existing player would become
 * a new guest.
 */
export const deviceSecureStore: Pick<
  SecureStore<PhoneText>,
  'getAsync' | 'setAsync' | 'deleteAsync'
> = {
  getAsync: (key) => withRetries('reading', () => secureStore.getAsync(key)),
  setAsync: (key, text) => withRetries('storing', () => secureStore.setAsync(key, text)),
  deleteAsync: (key) => withRetries('storing', () => secureStore.deleteAsync(key)),
};

/**
 * Reads a text from the secure store, or null if there is none. If it cannot be read now, returns
 * undefined and calls `late` once it can.
 */
export const readStoredText = (
  key: PhoneText,
  late: (text: string | null) => void = () => {},
): string | null | undefined => readOrRetryLater(key, late);

/**
 * Reads and parses a text. If it cannot be read now, returns `unread` and calls `late` with the value
 * once it can.
 */
export function readStoredValue<Value>(
  key: PhoneText,
  parse: (text: string | null) => Value,
  unread: Value,
  late: (value: Value) => void,
): Value {
  const text = readStoredText(key, (known) => late(parse(known)));
  return text === undefined ? unread : parse(text);
}

/**
 * Returns false if the text could not be stored. The caller's value then applies until the app is
 * closed.
 */
export function writeStoredText(key: PhoneText, text: string): boolean {
  forgetMissed(key);
  try {
    secureStore.set(key, text);
    return true;
  } catch {
    return false;
  }
}
