import { secureStore } from '@/platform/secureStore/secureStore';

type Late = (text: string | null) => void;

/** Callbacks for secure-store entries that could not be read yet, by storage key. */
const missed = new Map<string, Late>();
/** Pauses between automatic retries. After the last one, the next start of a session retries. */
const pausesMs = [250, 1000, 4000];
let isTrying = false;

/**
 * Reads an entry of the secure store. If it cannot be read now, returns undefined and calls `late`
 * once it can; until then `isReadPending` is true and the entry must not be overwritten.
 */
export function readOrRetryLater(key: string, late: Late): string | null | undefined {
  try {
    const text = secureStore.get(key);
    missed.delete(key);
    return text;
  } catch {
    missed.set(key, late);
    if (!isTrying) tryAgain();
    return undefined;
  }
}

export const isReadPending = (key: string): boolean => missed.has(key);

/** Call this when the entry is overwritten on purpose: its old value is no longer needed. */
export const forgetMissed = (key: string): boolean => missed.delete(key);

/** Retries all entries that could not be read. */
export function retryPendingReads(): void {
  for (const [key, late] of [...missed]) {
    try {
      const text = secureStore.get(key);
      missed.delete(key);
      late(text);
    } catch {
      // Still unreadable: keep it for the next retry.
    }
  }
}

function tryAgain([pause, ...more] = pausesMs): void {
  isTrying = pause !== undefined && missed.size > 0;
  if (!isTrying) return;
  setTimeout(() => {
    retryPendingReads();
    tryAgain(more);
  }, pause);
}
