import { erasePlayerStorage } from '@/foundation/playerStorage';
import { DELETION_KEY } from '@/foundation/storageKeys';
import { eraseWalkLog } from '@/foundation/walkLog';
import { noteDeletion } from './deletionFile';
import { useSession } from './sessionStore';
import { forgetOwners } from './storageOwner';
import { clearStoredSession } from './storedSession';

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
