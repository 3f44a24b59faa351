import { erasePlayerStorage, openPlayerEntry } from '@/foundation/playerStorage';
import { DELETION_KEY, STORAGE_OWNER_KEY } from '@/foundation/storageKeys';
import { writeStoredText } from '@/foundation/storedText';
import { eraseWalkLog } from '@/foundation/walkLog';
import { useSession } from './sessionStore';
import { clearStoredSession } from './storedSession';

const entry = openPlayerEntry(DELETION_KEY, () => {});

/** The server was asked to delete this player, and may have done so without the phone knowing. */
export const isDeletionOpen = (): boolean => Boolean(entry.read());

export const noteDeletion = (isOpen: boolean): void => {
  if (isOpen !== isDeletionOpen()) entry.write(isOpen ? 'asked' : '');
};

/** Whatever the phone keeps of its player goes, and with it whose it was. */
export async function eraseDeletedPlayer(): Promise<void> {
  await clearStoredSession();
  const isErased = erasePlayerStorage();
  writeStoredText(STORAGE_OWNER_KEY, '[]');
  eraseWalkLog();
  if (!isErased) throw new Error('the phone could not erase all of it');
}

/** Ends the session of a player whom the server does not know any more, by the player's own wish. */
export async function forgetDeletedPlayer(): Promise<void> {
  useSession.getState().setAccessToken(null);
  await eraseDeletedPlayer().catch(() => {});
}
