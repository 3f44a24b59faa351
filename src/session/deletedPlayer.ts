import { erasePlayerStorage, openPlayerEntry } from '@/foundation/playerStorage';
import { DELETION_KEY } from '@/foundation/storageKeys';
import { eraseWalkLog } from '@/foundation/walkLog';
import { useSession } from './sessionStore';
import { forgetOwners } from './storageOwner';
import { clearStoredSession } from './storedSession';

/**
 * Not in the secure store: if that cannot be read, the token stays there, and the next start has to
 * find this note.
 */
const entry = openPlayerEntry(DELETION_KEY, () => {});

/**
 * "asked": the deletion was requested, and may have succeeded although no response arrived. "done":
 * the server has confirmed it, and the player's data on this device is being erased.
 */
type Deletion = 'asked' | 'done';

export const isDeletionOpen = (): boolean => entry.read() !== null;

/** True if the app was closed before all data of the deleted player was erased. */
export const isErasureOpen = (): boolean => entry.read() === ('done' satisfies Deletion);

export function noteDeletion(deletion: Deletion | null): void {
  try {
    entry.write(deletion);
  } catch {
    // Delete the player anyway: the note is only needed if the app is closed before the end.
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
 * Erases the player's data, then its owner, then the token, and finally the note of the deletion.
 * If the app is closed in between, the next start continues.
 */
export async function eraseDeletedPlayer(): Promise<void> {
  const isErased = erasePlayerStorage(DELETION_KEY);
  // Erase the log even if the player's data could not be erased.
  const isAllErased = isWalkLogErased() && isErased;
  // Remaining data keeps its owner, so that no other player can read it.
  if (isAllErased) forgetOwners();
  const isSignedOut = await clearStoredSession();
  if (!isAllErased || !isSignedOut)
    throw new Error('Not all data of the deleted player could be erased');
  erasePlayerStorage();
}

/**
 * Ends the session of a player who has requested the deletion, and whom the server no longer has.
 */
export async function forgetDeletedPlayer(): Promise<void> {
  noteDeletion('done');
  useSession.getState().setAccessToken(null);
  await eraseDeletedPlayer().catch(() => {});
}
