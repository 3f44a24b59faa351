import { erasePlayerStorage } from '@/foundation/playerStorage';
import { STORAGE_OWNER_KEY } from '@/foundation/storageKeys';
import { deviceSecureStore, readStoredText, writeStoredText } from '@/foundation/storedText';
import { subjectOf } from './accessToken';
import { isErasureOpen } from './deletionFile';

/**
 * Who is signing in, as far as the caller can tell: the last player of this device, or a new one.
 */
export type SignInPlayer = 'last' | 'new';

/**
 * The ids of the player who owns the stored data. Null until loaded; empty if none was stored yet.
 */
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
 * Call before a sign-in that may bring another player, because that can erase all player data.
 * Rejects while the owner cannot be read.
 */
export async function learnOwners(): Promise<void> {
  if (!owners) take(await deviceSecureStore.getAsync(STORAGE_OWNER_KEY));
}

function storeOwners(ids: string[]): void {
  owners = ids;
  const text = JSON.stringify(ids);
  if (!writeStoredText(STORAGE_OWNER_KEY, text)) {
    // Retry, or the next start would treat this player as another one.
    deviceSecureStore.setAsync(STORAGE_OWNER_KEY, text).catch(() => {});
  }
}

/** Data stored from now on has no owner yet. */
export const forgetOwners = (): void => storeOwners([]);

/** The player id in the token takes precedence over `player`. */
function isOwner(id: string | null, player?: SignInPlayer): boolean {
  const ids = knownOwners();
  if (!id || !ids) return player === 'last';
  // Data without an owner belongs to the first player who is not new.
  return ids.length > 0 ? ids.includes(id) : player !== 'new';
}

/** True if this token belongs to the last player of this device. */
export const isLastPlayer = (token: string, player: SignInPlayer): boolean =>
  isOwner(subjectOf(token), player);

/**
 * Makes the token's player the owner of the stored data. Returns true if it is the same player as
 * before; for any other player the data is erased.
 */
export function takeOverStorage(token: string, player?: SignInPlayer): boolean {
  const id = subjectOf(token);
  // Data of a deleted player belongs to nobody. If it stayed, the next start would erase it together
  // with this player's session.
  const isSame = !isErasureOpen() && isOwner(id, player);
  // Data that could not be erased keeps its owner, and is erased at the next start.
  const isTaken = isSame || erasePlayerStorage();
  const isNoted = owners ? owners.includes(id ?? '') : isSame;
  if (id && isTaken && !isNoted) storeOwners([id]);
  return isSame;
}

/**
 * Adds an owner when a guest links an account, which may have another id. Call before storing the
 * account's token: if the app is closed in between, both tokens are valid owners. Rejects if the
 * device cannot store it.
 */
export async function shareStorageWith(token: string): Promise<void> {
  const id = subjectOf(token);
  await learnOwners();
  if (!id || !owners || owners.includes(id)) return;
  const ids = [...owners, id];
  await deviceSecureStore.setAsync(STORAGE_OWNER_KEY, JSON.stringify(ids));
  owners = ids;
}
