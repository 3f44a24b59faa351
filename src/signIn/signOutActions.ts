import { accountApi } from '@/api/accountApi';
import { STALE_PUSH_TOKEN_KEY } from '@/foundation/storageKeys';
import { writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import { readPushRegistration } from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import { clearStoredSession } from '@/session/storedSession';
import { signOutNativeGoogle } from './nativeGoogleActions';

const PUSH_REVOKE_TIMEOUT_MS = 2000;

/**
 * Ends the session on this device, but not during a deletion: the player would not see whether it
 * has succeeded. Clears the session before the stored token, so that a pending response cannot store
 * a renewed one.
 */
export async function signOut(): Promise<void> {
  const { linking, setLinking, setAccessToken } = useSession.getState();
  if (linking) return;
  setLinking(true);
  await revokePushTokenOnSignOut();
  await signOutNativeGoogle();
  setAccessToken(null);
  setLinking(false);
  await clearStoredSession();
}

const noteStaleToken = () => writeStoredText(STALE_PUSH_TOKEN_KEY, '1');

function sentRegistration() {
  try {
    return readPushRegistration();
  } catch {
    // The registration cannot be read, so assume that there is one.
    noteStaleToken();
    return null;
  }
}

/** Stops push notifications for this player. Waits only briefly on a slow network. */
export async function revokePushTokenOnSignOut(): Promise<void> {
  const registration = sentRegistration();
  if (!registration) return;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const outcome = await Promise.race([
    accountApi.deletePushToken(registration.token).then(
      () => 'ok',
      (error: unknown) => {
        logWalk('push', `sign-out revoke failed ${String(error).slice(0, 160)}`);
        return 'failed';
      },
    ),
    new Promise<string>((resolve) => {
      timer = setTimeout(resolve, PUSH_REVOKE_TIMEOUT_MS, 'timeout');
    }),
  ]);
  clearTimeout(timer);
  logWalk('push', `sign-out revoke ${outcome}`);
  if (outcome !== 'ok') noteStaleToken();
}
