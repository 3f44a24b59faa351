import { retryPendingReads } from '@/foundation/secureReadRetry';
import { GUEST_DEVICE_KEY, SECURE_ACCESS_TOKEN_KEY } from '@/foundation/storageKeys';
import { describeError, logWalk } from '@/foundation/walkLog';
import { reloadOnOtherTabChange } from '@/platform/secureStore/tabSync';
import { isAccessTokenExpired, subjectOf } from '@/session/accessToken';
import { eraseDeletedPlayer } from '@/session/deletedPlayer';
import { isErasureOpen } from '@/session/deletionFile';
import { type AccountKind, useSession } from '@/session/sessionStore';
import { takeOverStorage } from '@/session/storageOwner';
import {
  clearStoredSession,
  readStoredAccessToken,
  readStoredAccountKind,
  writeStoredAccountKind,
} from '@/session/storedSession';
import {
  type GuestStartOptions,
  isGuestShutOut,
  retryGuestSession,
  startGuestSession,
} from './guestSessionActions';
import { decideSessionStart } from './sessionStart';

/** True once the app has read who played last. No new guest may start before that. */
let isDecided = false;

/**
 * Decides who plays, and starts the session. Never fails: the screens are rendered afterwards, and
 * show any error.
 */
export async function startSession(): Promise<void> {
  const session = useSession.getState();
  isDecided = false;
  try {
    const stored = await readStoredSession();
    const { accessToken, linking } = useSession.getState();
    // Keep the session of a player who signed in during the read. A sign-in still in progress may
    // fail, so it decides nothing yet.
    if (accessToken) return;
    isDecided = stored !== null && !linking;
    if (stored && isDecided) await begin(stored);
    else session.failStart('reading');
  } finally {
    session.setSessionHydrated(true);
  }
}

type Stored = { storedToken: string | null; storedKind: AccountKind | null };

/** Null if the storage cannot be read. */
async function readStoredSession(): Promise<Stored | null> {
  try {
    const [storedToken, storedKind] = await Promise.all([
      readStoredAccessToken(),
      readStoredAccountKind(),
    ]);
    retryPendingReads();
    if (!isErasureOpen()) return { storedToken, storedKind };
    await eraseDeletedPlayer().catch(() => {});
    return { storedToken: null, storedKind };
  } catch (error) {
    logWalk('auth', `who plays cannot be read: ${describeError(error)}`);
    return null;
  }
}

async function begin({ storedToken, storedKind }: Stored): Promise<void> {
  const session = useSession.getState();
  const tokenExpired = storedToken !== null && isAccessTokenExpired(storedToken, Date.now());
  const decision = decideSessionStart({ storedToken, tokenExpired, storedKind });
  if (decision.kind === 'guest') {
    await startGuestSession();
  } else if (decision.kind === 'use-token') {
    session.setSession(storedToken ?? '', decision.accountKind, 'last');
  } else {
    session.setAccountKind(storedKind);
    session.setGuestStart('idle');
    if (storedToken && decision.expired) {
      // The expired token still contains the player's id, so that the same account finds its data
      // again.
      takeOverStorage(storedToken, 'last');
      await clearStoredSession();
      session.signOutWithReason('expired');
    }
  }
}

let retry: Promise<void> | null = null;

/** Retries after an error of the storage or the network. Simultaneous calls share one attempt. */
export function retryStart(options?: GuestStartOptions): Promise<void> {
  retry ??= tryAgain(options).finally(() => {
    retry = null;
  });
  return retry;
}

async function tryAgain(options?: GuestStartOptions): Promise<void> {
  if (isDecided) return retryGuestSession(options);
  if (!isGuestShutOut()) return;
  useSession.getState().setGuestStart('pending');
  await startSession();
}

reloadOnOtherTabChange([SECURE_ACCESS_TOKEN_KEY, GUEST_DEVICE_KEY], {
  playerOf: (text) => subjectOf(text) ?? text,
  onRenewal: (key, text) => {
    const { accessToken, setAccessToken } = useSession.getState();
    if (accessToken && key === SECURE_ACCESS_TOKEN_KEY) setAccessToken(text);
  },
});

function storeKind(kind: AccountKind): void {
  writeStoredAccountKind(kind).catch((error: unknown) =>
    logWalk('auth', `account kind не сохранился: ${String(error).slice(0, 80)}`),
  );
}

// Subscribes on import, and so before the first session starts.
useSession.subscribe((now, before) => {
  if (now.accountKind && now.accountKind !== before.accountKind) storeKind(now.accountKind);
});
