import { createJsonFileStore } from '@/foundation/jsonFileStore';
import {
  ACTIVITY_LOG_KEY,
  CLEAN_STREAK_KEY,
  STORED_SCAN_KEY,
  STRONG_SIGNAL_SEEN_KEY,
} from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';

/**
 * Empties what the phone keeps of a player over restarts. The code that owns it does so too, but may
 * not be loaded yet when the player changes, and would then find the last one's.
 */
export function erasePlayerRecords(): void {
  for (const key of [ACTIVITY_LOG_KEY, STORED_SCAN_KEY, STRONG_SIGNAL_SEEN_KEY]) {
    const file = createJsonFileStore(key);
    try {
      if (file.read() !== null) file.write(null);
    } catch {
      // Its owner tries again with the next change.
    }
  }
  if (readStoredText(CLEAN_STREAK_KEY)) writeStoredText(CLEAN_STREAK_KEY, '0');
}
