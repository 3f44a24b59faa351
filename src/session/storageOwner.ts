import { erasePlayerStorage } from '@/foundation/playerStorage';
import { STORAGE_OWNER_KEY } from '@/foundation/storageKeys';
import { phoneTexts, readStoredText, writeStoredText } from '@/foundation/storedText';
import { subjectOf } from './accessToken';

/** Who begins to play, as far as it is known: whoever was last on this phone, or somebody quite new. */
export type Beginner = 'last' | 'new';

/** Null until the phone has said it; none where no player was noted yet. */
let owners: string[] | null = null;

function take(text: string | null): void {
  try {
    const ids: unknown = JSON.parse(text || '[]');
    owners = Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [];
  } catch {
    owners = [];
  }
}

function knownOwners(): string[] | null {
  const text = owners ? undefined : readStoredText(STORAGE_OWNER_KEY);
  if (text !== undefined) take(text);
  return owners;
}

/**
 * For a beginner who need not be the last player, and for whom all that the phone keeps may be erased. Rejects
 * while the phone cannot say whose that is.
 */
export async function learnOwners(): Promise<void> {
  if (!owners) take(await phoneTexts.getAsync(STORAGE_OWNER_KEY));
}

function storeOwners(ids: string[]): void {
  owners = ids;
  const text = JSON.stringify(ids);
  if (!writeStoredText(STORAGE_OWNER_KEY, text)) {
    // The next start would take this player for a stranger.
    phoneTexts.setAsync(STORAGE_OWNER_KEY, text).catch(() => {});
  }
}

/** What the phone keeps from now on is nobody's yet. */
export const forgetOwners = (): void => storeOwners([]);

/** Where the token tells whose it is, that counts more than what the caller knows. */
function isOwner(id: string | null, beginner?: Beginner): boolean {
  const ids = knownOwners();
  if (!id || !ids) return beginner === 'last';
  // What was kept without a noted owner belongs to the first player found.
  return ids.length > 0 ? ids.includes(id) : beginner !== 'new';
}

/** Whether it is the last player of this phone who would begin with this token. */
export const isLastPlayer = (token: string, beginner: Beginner): boolean =>
  isOwner(subjectOf(token), beginner);

/**
 * Gives what the phone keeps of its player to the one who begins with this token. Tells whether it is
 * the same player, who finds everything again; anybody else finds nothing.
 */
export function takeOverStorage(token: string, beginner?: Beginner): boolean {
  const id = subjectOf(token);
  const isSame = isOwner(id, beginner);
  // What could not be erased keeps its owner, and is erased at the next start.
  const isTaken = isSame || erasePlayerStorage();
  const isNoted = owners ? owners.includes(id ?? '') : isSame;
  if (id && isTaken && !isNoted) storeOwners([id]);
  return isSame;
}

/**
 * A guest goes on as an account, which may have another id. Noted before the account's token is stored:
 * an app that is closed in between starts with either of them. Rejects when the phone cannot store it.
 */
export async function shareStorageWith(token: string): Promise<void> {
  const id = subjectOf(token);
  await learnOwners();
  if (!id || !owners || owners.includes(id)) return;
  const ids = [...owners, id];
  await phoneTexts.setAsync(STORAGE_OWNER_KEY, JSON.stringify(ids));
  owners = ids;
}
