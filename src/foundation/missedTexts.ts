import { secureStore } from '@/platform/secureStore/secureStore';

type Late = (text: string | null) => void;

/** By key: who waits for a text of the secure store that could not be read. */
const missed = new Map<string, Late>();
/** By itself it is tried no more often; each start of a session tries again. */
const pausesMs = [250, 1000, 4000];
let isTrying = false;

/**
 * Reads a text now. Undefined when the phone cannot say what it holds; `late` then gets it as soon as it can
 * be read, and until then whoever may not write over it asks `isMissed`.
 */
export function readOrMiss(key: string, late: Late): string | null | undefined {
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

export const isMissed = (key: string): boolean => missed.has(key);

/** Something else is stored there now, on purpose. */
export const forgetMissed = (key: string): boolean => missed.delete(key);

/** Everybody gets what they have missed, as far as it can be read now. */
export function readMissedTexts(): void {
  for (const [key, late] of [...missed]) {
    try {
      const text = secureStore.get(key);
      missed.delete(key);
      late(text);
    } catch {
      // It stays missed.
    }
  }
}

function tryAgain([pause, ...more] = pausesMs): void {
  isTrying = pause !== undefined && missed.size > 0;
  if (!isTrying) return;
  setTimeout(() => {
    readMissedTexts();
    tryAgain(more);
  }, pause);
}
