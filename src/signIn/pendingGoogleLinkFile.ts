import { openPlayerEntry } from '@/foundation/playerStorage';
import { OPEN_LINK_KEY } from '@/foundation/storageKeys';
import { withRetries } from '@/foundation/storedText';
import { subjectOf } from '@/session/accessToken';

/** No reset callback: nothing of this entry is cached in memory. */
const entry = openPlayerEntry(OPEN_LINK_KEY, () => {});

/**
 * The Google account that this guest is being linked to, or null. Stored before the request: the
 * server may have linked them although no response arrived. Throws if the storage cannot be read.
 */
export const pendingGoogleLink = (): string | null => entry.demand();

/** True if the guest may already belong to this Google account. */
export function mayBeLinkedTo(idToken: string): boolean {
  const account = pendingGoogleLink();
  return account !== null && account === subjectOf(idToken);
}

/**
 * Call before the request. Rejects if the device cannot store it: then the account's session could
 * not be stored either, and the guest would be lost.
 */
export const setPendingGoogleLink = (account: string | null): Promise<void> =>
  withRetries('storing', async () => entry.write(account ?? ''));

/** Call when the link has succeeded or finally failed. */
export const clearPendingGoogleLink = (): Promise<void> =>
  setPendingGoogleLink(null).catch(() => {});
