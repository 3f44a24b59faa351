import { openPlayerEntry } from '@/foundation/playerStorage';
import { DELETION_KEY } from '@/foundation/storageKeys';

/**
 * Not in the secure store: if that cannot be read, the token stays there, and the next start has to
 * find this note.
 */
const entry = openPlayerEntry(DELETION_KEY, () => {});

/**
 * "asked": the deletion was requested, and no result has been shown yet. "failed": the player has
 * seen an error, but the deletion may have succeeded although no response arrived. "done": the
 * server has confirmed it, and the player's data on this device is being erased.
 */
type Deletion = 'asked' | 'failed' | 'done';

export const isDeletionOpen = (): boolean => entry.read() !== null;

/** True if the app was closed before all data of the deleted player was erased. */
export const isErasureOpen = (): boolean => entry.read() === ('done' satisfies Deletion);

/** True if the app was closed before the result of a deletion could be shown. */
export const isDeletionUnanswered = (): boolean => entry.read() === ('asked' satisfies Deletion);

export function noteDeletion(deletion: Deletion | null): void {
  try {
    entry.write(deletion);
  } catch {
    // Delete the player anyway: the note is only needed if the app is closed before the end.
  }
}
