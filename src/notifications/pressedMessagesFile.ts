import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { PRESSED_MESSAGES_KEY } from '@/foundation/storageKeys';

const file = createJsonFileStore(PRESSED_MESSAGES_KEY);
const keptAtMost = 20;

let pressed: unknown[] | null = null;

/**
 * False if this press was already handled. Android reports the press that opened the app again when
 * the app is reopened from the recent apps, even days later.
 */
export function isFirstPress(id: string): boolean {
  const stored = pressed ?? file.read();
  const known = Array.isArray(stored) ? stored : [];
  if (known.includes(id)) return false;
  pressed = [...known, id].slice(-keptAtMost);
  try {
    file.write(pressed);
  } catch {
    // Not stored, but remembered until the app restarts.
  }
  return true;
}
