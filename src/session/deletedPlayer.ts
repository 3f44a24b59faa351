import { erasePlayerStorage, openPlayerEntry } from '@/foundation/playerStorage';
import { DELETION_KEY } from '@/foundation/storageKeys';
import { eraseWalkLog } from '@/foundation/walkLog';
import { useSession } from './sessionStore';
import { forgetOwners } from './storageOwner';
import { clearStoredSession } from './storedSession';

/** No text of the secure store: while that is shut the token stays there, and the next start has to know. */
const entry = openPlayerEntry(DELETION_KEY, () => {});

/**
 * "asked": the server was asked to delete this player, and may have done so without the phone knowing. "done": it
 * has, and what the phone keeps of the player is being erased.
 */
type Deletion = 'asked' | 'done';

export const isDeletionOpen = (): boolean => entry.read() !== null;

/** The app was closed before all of the deleted player was erased. */
export const isErasureOpen = (): boolean => entry.read() === ('done' satisfies Deletion);

export function noteDeletion(deletion: Deletion | null): void {
  try {
    entry.write(deletion);
  } catch {
    // Nobody stays undeleted for it: only an app that is closed meanwhile would leave something behind.
  }
}

function isWalkLogErased(): boolean {
  try {
    eraseWalkLog();
    return true;
  } catch {
    return false;
  }
}

/**
 * Whatever the phone keeps of its player goes, then whose it was, then the token, and the note of the deletion last
 * of all: wherever the app is closed, the next start goes on from there.
 */
export async function eraseDeletedPlayer(): Promise<void> {
  const isErased = erasePlayerStorage(DELETION_KEY);
  // Both in any case.
  const isAllErased = isWalkLogErased() && isErased;
  // What is left keeps its owner, so that nobody else finds it.
  if (isAllErased) forgetOwners();
  const isSignedOut = await clearStoredSession();
  if (!isAllErased || !isSignedOut) throw new Error('the phone could not erase all of it');
  erasePlayerStorage();
}

/** Ends the session of a player whom the server does not know any more, by the player's own wish. */
export async function forgetDeletedPlayer(): Promise<void> {
  noteDeletion('done');
  useSession.getState().setAccessToken(null);
  await eraseDeletedPlayer().catch(() => {});
}
