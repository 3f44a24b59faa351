import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { PRESSED_MESSAGES_KEY } from '@/foundation/storageKeys';

const file = createJsonFileStore(PRESSED_MESSAGES_KEY);
const keptAtMost = 20;

let pressed: unknown[] | null = null;

/**
 * True when the press is told of for the first time. Android tells of the one that opened the app again
 * when the app comes back from the list of recent ones, days later too.
 */
export function isFirstPress(id: string): boolean {
  const stored = pressed ?? file.read();
  const known = Array.isArray(stored) ? stored : [];
  if (known.includes(id)) return false;
  pressed = [...known, id].slice(-keptAtMost);
  try {
    file.write(pressed);
  } catch {
    // It still holds for this run.
  }
  return true;
}
