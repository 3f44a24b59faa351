import { createJsonFileStore } from '@/foundation/jsonFileStore';
import {
  LAST_KIND_KEY,
  LEGACY_USER_ID_KEY,
  SECURE_ACCESS_TOKEN_KEY,
  SESSION_KIND_KEY,
} from '@/foundation/storageKeys';
import { phoneTexts } from '@/foundation/storedText';
import { clearPushRegistration } from './pushRegistration';
import type { AccountKind } from './sessionStore';

let lastChange: Promise<unknown> = Promise.resolve();

/** One change after another, as they were asked for: a slow write must not undo a sign-out. */
function inTurn<Result>(change: () => Promise<Result>): Promise<Result> {
  const result = lastChange.then(change);
  lastChange = result.catch(() => {});
  return result;
}

const dropLegacyUserId = () => phoneTexts.deleteAsync(LEGACY_USER_ID_KEY).catch(() => {});

/** Null when nobody is signed in. Rejects when the phone cannot say so. */
export async function readStoredAccessToken(): Promise<string | null> {
  phoneTexts.getAsync(LEGACY_USER_ID_KEY).then(
    (id) => (id ? dropLegacyUserId() : undefined),
    // It is deleted with the next change.
    () => {},
  );
  return (await phoneTexts.getAsync(SECURE_ACCESS_TOKEN_KEY)) || null;
}

/** For a sign-in. Rejects when the phone cannot store it. */
export function writeStoredAccessToken(token: string): Promise<void> {
  return inTurn(async () => {
    await dropLegacyUserId();
    await phoneTexts.setAsync(SECURE_ACCESS_TOKEN_KEY, token);
  });
}

/** A renewal that could not be stored leaves an older token of the session in its place. */
let leftBehind: { stored: string; current: string } | null = null;

/** Only over the token that it renews: the session may have been cleared or replaced meanwhile. */
export function renewStoredAccessToken(renewed: string, token: string): Promise<void> {
  return inTurn(async () => {
    const expected = leftBehind?.current === renewed ? leftBehind.stored : renewed;
    leftBehind = { stored: expected, current: token };
    if ((await phoneTexts.getAsync(SECURE_ACCESS_TOKEN_KEY)) === expected) {
      await phoneTexts.setAsync(SECURE_ACCESS_TOKEN_KEY, token);
    }
    leftBehind = null;
  });
}

/**
 * The account kind stays: the next start must know whether a guest or an account signed out. Tells whether the
 * token has gone.
 */
export function clearStoredSession(): Promise<boolean> {
  return inTurn(async () => {
    await dropLegacyUserId();
    await clearPushRegistration();
    return (
      phoneTexts
        .deleteAsync(SECURE_ACCESS_TOKEN_KEY)
        // A token left behind would sign the player in again.
        .catch(() => phoneTexts.setAsync(SECURE_ACCESS_TOKEN_KEY, ''))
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
 * Rejects when the phone cannot say it. Where the secure store has lost all it held, the file still knows that
 * there is an account to sign in to.
 */
export const readStoredAccountKind = async (): Promise<AccountKind | null> =>
  kindIn(await phoneTexts.getAsync(SESSION_KIND_KEY)) ?? kindIn(kindFile.read());

/** Rejects when the phone cannot store it. */
export const writeStoredAccountKind = (kind: AccountKind): Promise<void> =>
  inTurn(async () => {
    await phoneTexts.setAsync(SESSION_KIND_KEY, kind);
    try {
      if (kindFile.read() !== kind) kindFile.write(kind);
    } catch {
      // The secure store has it.
    }
  });
