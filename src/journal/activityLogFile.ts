import { openPlayerEntry } from '@/foundation/playerStorage';
import { ACTIVITY_LOG_KEY } from '@/foundation/storageKeys';
import { appState } from '@/platform/appState/appState';
import { type ActivityLogEntry, readEntries } from './activityLogEntry';

/** Time from the first unsaved change until the file is written. Later changes do not extend it. */
const WRITE_AFTER_MS = 1500;

const file = openPlayerEntry(ACTIVITY_LOG_KEY, dropUnwritten);
let pending: ActivityLogEntry[] | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
let watching = false;
/** After a failed write, the journal stays in memory until the app restarts. */
let failed = false;

export function readStoredActivityLog(): ActivityLogEntry[] {
  return readEntries(file.read(), Date.now());
}

/** Writes the whole journal after a short delay, or immediately when the player leaves the app. */
export function scheduleActivityLogPersist(entries: ActivityLogEntry[]): void {
  if (failed) return;
  pending = entries;
  if (!watching) {
    watching = true;
    appState.subscribe((state) => {
      if (state !== 'active') flushActivityLog();
    });
  }
  timer ??= setTimeout(flushActivityLog, WRITE_AFTER_MS);
}

function dropUnwritten(): ActivityLogEntry[] | null {
  clearTimeout(timer);
  timer = undefined;
  const entries = pending;
  pending = null;
  return entries;
}

export function flushActivityLog(): void {
  const entries = dropUnwritten();
  if (failed || !entries) return;
  try {
    file.write(entries);
  } catch {
    failed = true;
  }
}
