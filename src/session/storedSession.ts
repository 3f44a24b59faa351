import { createJsonFileStore } from '@/foundation/jsonFileStore';
import {
  LAST_KIND_KEY,
  LEGACY_USER_ID_KEY,
  SECURE_ACCESS_TOKEN_KEY,
  SESSION_KIND_KEY,
} from '@/foundation/storageKeys';
import { deviceSecureStore } from '@/foundation/storedText';
import { clearPushRegistration } from './pushRegistration';
import type { AccountKind } from './sessionStore';

let lastChange: Promise<unknown> = Promise.resolve();

/**
 * Runs changes one after another, in the order of the calls: a slow write must not undo a sign-out.
 */
function inTurn<Result>(change: () => Promise<Result>): Promise<Result> {
  const result = lastChange.then(change);
  lastChange = result.catch(() => {});
  return result;
}

const dropLegacyUserId = () => deviceSecureStore.deleteAsync(LEGACY_USER_ID_KEY).catch(() => {});

/** Null if no player is signed in. Rejects if the storage cannot be read. */
export async function readStoredAccessToken(): Promise<string | null> {
  deviceSecureStore.getAsync(LEGACY_USER_ID_KEY).then(
    (id) => (id ? dropLegacyUserId() : undefined),
    // Ignore: the next change deletes it.
    () => {},
  );
  return (await deviceSecureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)) || null;
}

/** Stores the token of a new session. Rejects if the device cannot store it. */
export function writeStoredAccessToken(token: string): Promise<void> {
  return inTurn(async () => {
    await dropLegacyUserId();
    await deviceSecureStore.setAsync(SECURE_ACCESS_TOKEN_KEY, token);
  });
}

/**
 * Set while a renewed token could not be stored: the storage still contains an older token of the
 * session.
 */
let leftBehind: { stored: string; current: string } | null = null;

/**
 * Replaces the stored token only if it is the one being renewed: the session may have ended or
 * changed meanwhile.
 */
export function renewStoredAccessToken(renewed: string, token: string): Promise<void> {
  return inTurn(async () => {
    const expected = leftBehind?.current === renewed ? leftBehind.stored : renewed;
    leftBehind = { stored: expected, current: token };
    if ((await deviceSecureStore.getAsync(SECURE_ACCESS_TOKEN_KEY)) === expected) {
      await deviceSecureStore.setAsync(SECURE_ACCESS_TOKEN_KEY, token);
    }
    leftBehind = null;
  });
}

/**
 * Keeps the account kind: the next start must know whether a guest or an account signed out.
 * Resolves to true if the token was deleted.
 */
export function clearStoredSession(): Promise<boolean> {
  return inTurn(async () => {
    await dropLegacyUserId();
    await clearPushRegistration();
    return (
      deviceSecureStore
        .deleteAsync(SECURE_ACCESS_TOKEN_KEY)
        // If the token cannot be deleted, overwrite it, or it would sign the player in again.
        .catch(() => deviceSecureStore.setAsync(SECURE_ACCESS_TOKEN_KEY, ''))
        .then(
          () => true,
          () => false,
        )
    );
  });
}

const kindFile = createJsonFileStore(LAST_KIND_KEY);

const kindIn = (stored: unknown): AccountKind | null =>
  stored === 'guest' || stored === 'account' ? stored : null;

/**
 * Rejects if the storage cannot be read. If the secure store has lost its data, a file still
 * contains the account kind.
 */
export const readStoredAccountKind = async (): Promise<AccountKind | null> =>
  kindIn(await deviceSecureStore.getAsync(SESSION_KIND_KEY)) ?? kindIn(kindFile.read());

/** Rejects if the device cannot store it. */
export const writeStoredAccountKind = (kind: AccountKind): Promise<void> =>
  inTurn(async () => {
    await deviceSecureStore.setAsync(SESSION_KIND_KEY, kind);
    try {
      if (kindFile.read() !== kind) kindFile.write(kind);
    } catch {
      // Ignore: the secure store has the account kind.
    }
  });
