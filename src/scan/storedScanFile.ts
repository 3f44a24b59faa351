import type { ScanRequest } from '@/contract/scan';
import { openPlayerEntry } from '@/foundation/playerStorage';
import { STORED_SCAN_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';

/** Later the player is somewhere else, and has long given it up. */
const keptMs = 10 * 60_000;

type Stored = { body: ScanRequest; at: number };

/** Memory holds it only while a session lasts. */
const entry = openPlayerEntry(STORED_SCAN_KEY, () => {});

/** Keeps a scan whose outcome is unknown, for an app that is closed before it knows. Null forgets it. */
export function storeScan(body: ScanRequest | null): void {
  try {
    if (body || entry.read()) entry.write(body && { body, at: Date.now() });
  } catch (error) {
    logWalk('scan', `not kept: ${describeError(error)}`);
  }
}

/** The scan under way when the app was closed. */
export function storedScan(): ScanRequest | null {
  const stored = entry.read() as Partial<Stored> | null;
  const age = Date.now() - (stored?.at ?? 0);
  return stored?.body?.idempotencyKey && age >= 0 && age < keptMs ? stored.body : null;
}
