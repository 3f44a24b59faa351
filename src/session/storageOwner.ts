import { erasePlayerStorage } from '@/foundation/playerStorage';
import { STORAGE_OWNER_KEY } from '@/foundation/storageKeys';
import { phoneTexts, writeStoredText } from '@/foundation/storedText';
import { subjectOf } from './accessToken';

/** Who begins to play, as far as it is known: whoever was last on this phone, or somebody quite new. */
export type Beginner = 'last' | 'new';

/** Null when they cannot be read; none where no player was noted yet. */
function readOwners(): string[] | null {
  try {
    const ids: unknown = JSON.parse(phoneTexts.get(STORAGE_OWNER_KEY) || '[]');
    return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [];
  } catch {
    return null;
  }
}

const writeOwners = (ids: string[]) => writeStoredText(STORAGE_OWNER_KEY, JSON.stringify(ids));

/** Where the token tells whose it is, that counts more than what the caller knows. */
function isOwner(id: string | null, owners: string[] | null, beginner?: Beginner): boolean {
  if (!id || !owners) return beginner === 'last';
  // What was kept without a noted owner belongs to the first player found.
  return owners.length > 0 ? owners.includes(id) : beginner !== 'new';
}

/** Whether it is the last player of this phone who would begin with this token. */
export const isLastPlayer = (token: string, beginner: Beginner): boolean =>
  isOwner(subjectOf(token), readOwners(), beginner);

/**
 * Gives what the phone keeps of its player to the one who begins with this token. Tells whether it is
 * the same player, who finds everything again; anybody else finds nothing.
 */
export function takeOverStorage(token: string, beginner?: Beginner): boolean {
  const id = subjectOf(token);
  const owners = readOwners();
  const isSame = isOwner(id, owners, beginner);
  // What could not be erased keeps its owner, and is erased at the next start.
  const isTaken = isSame || erasePlayerStorage();
  if (id && isTaken && !owners?.includes(id)) writeOwners([id]);
  return isSame;
}

/**
 * A guest goes on as an account, which may have another id. Noted before the account's token is stored:
 * an app that is closed in between starts with either of them.
 */
export function shareStorageWith(token: string): void {
  const id = subjectOf(token);
  const owners = readOwners();
  if (id && owners && !owners.includes(id)) writeOwners([...owners, id]);
}
