import { openPlayerEntry } from '@/foundation/playerStorage';
import { OPEN_LINK_KEY } from '@/foundation/storageKeys';
import { patiently } from '@/foundation/storedText';
import { subjectOf } from '@/session/accessToken';

/** Memory holds none of it. */
const entry = openPlayerEntry(OPEN_LINK_KEY, () => {});

/**
 * The Google account that this phone's guest is being linked to, from before the request until the session
 * has changed. While it stands the link may have been made, though nobody here has heard of it. Throws while
 * the phone cannot say so.
 */
export const openLink = (): string | null => entry.demand();

/** Whether the guest may belong to this Google account by now. */
export function mayBeLinkedTo(idToken: string): boolean {
  const account = openLink();
  return account !== null && account === subjectOf(idToken);
}

/**
 * Before the request. Rejects when the phone cannot store it: what follows could not be stored either, and the
 * guest would be gone without an account in its place.
 */
export const noteOpenLink = (account: string | null): Promise<void> =>
  patiently('storing', async () => entry.write(account ?? ''));

/** The link has come to its end. */
export const forgetOpenLink = (): Promise<void> => noteOpenLink(null).catch(() => {});
