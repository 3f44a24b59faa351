import { accountApi } from '@/api/accountApi';
import { ApiError, isApiStatus, NetworkError } from '@/api/apiErrors';
import { refetchFailedQueries } from '@/api/queryClient';
import { onServerReturn } from '@/api/serverReturn';
import type { AuthAnswer } from '@/contract/account';
import { SecureStoreError } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import { monotonicNow } from '@/platform/clock/clock';
import {
  clearGuestKeys,
  ensureGuestKeys,
  guestKeysStore,
  guestRandomBytes,
} from '@/session/guestKeys';
import { type StartFailure, useSession } from '@/session/sessionStore';
import { isLastPlayer, learnOwners } from '@/session/storageOwner';
import { clearStoredSession, writeStoredAccessToken } from '@/session/storedSession';
import { pendingGoogleLink } from './pendingGoogleLinkFile';

/** "disabled": the server does not accept guests. */
type GuestStartResult = 'ok' | 'failed' | 'disabled';
export type GuestStartOptions = { replaceKeysOnMismatch: boolean };

let underWay: Promise<GuestStartResult> | null = null;

/** Signs in as this device's guest. Simultaneous calls share one request. */
export function startGuestSession(
  options: GuestStartOptions = { replaceKeysOnMismatch: true },
): Promise<GuestStartResult> {
  underWay ??= start(options).finally(() => {
    underWay = null;
  });
  return underWay;
}

/**
 * True if there is no session although the last player was a guest, who needs no sign-in: only an
 * error can be the reason.
 */
export function isGuestShutOut(): boolean {
  const session = useSession.getState();
  const isAccount = session.accountKind === 'account' || session.signedOutReason !== null;
  return session.sessionHydrated && !session.accessToken && !session.linking && !isAccount;
}

/** Retries the sign-in of a guest, after any pending attempt has ended. */
export async function retryGuestSession(options?: GuestStartOptions): Promise<void> {
  await underWay;
  if (isGuestShutOut()) await startGuestSession(options);
}

async function start(options: GuestStartOptions): Promise<GuestStartResult> {
  const before = useSession.getState();
  const isOvertaken = () => {
    const { identity, accessToken, linking } = useSession.getState();
    return linking || identity !== before.identity || accessToken !== before.accessToken;
  };
  before.setGuestStart('pending');
  try {
    const answer = await signIn(options);
    if (!isOvertaken()) {
      await writeStoredAccessToken(answer.accessToken);
      if (isOvertaken()) await storeSessionAsItIs();
    }
    if (isOvertaken()) {
      const { linking, accessToken, setGuestStart, failStart } = useSession.getState();
      // A Google sign-in in progress may still fail; then the guest has to be signed in again.
      if (linking && !accessToken) failStart('server');
      else setGuestStart('idle');
      return 'ok';
    }
    // If the server recognises the keys, it is the same guest with a new token.
    const player = answer.created === false ? 'last' : 'new';
    if (pendingGoogleLink() && !isLastPlayer(answer.accessToken, player)) {
      await leaveToAccount();
      return 'failed';
    }
    useSession.getState().setSession(answer.accessToken, 'guest', player);
    logWalk('auth', answer.created ? 'guest created' : 'guest signed in');
    return 'ok';
  } catch (error) {
    const { identity, setGuestStart, failStart } = useSession.getState();
    logWalk('auth', `guest sign-in failed: ${reasonOf(error)}`);
    const isDisabled = isApiStatus(error, 404);
    // If another player has signed in meanwhile, no guest is needed.
    if (identity === before.identity && !isDisabled) failStart(startFailureOf(error));
    else setGuestStart('idle');
    return isDisabled ? 'disabled' : 'failed';
  }
}

/**
 * The guest was being linked when the last response arrived, and no longer exists: the album
 * belongs to the account now. A new guest would make the album look lost.
 */
async function leaveToAccount(): Promise<void> {
  const session = useSession.getState();
  logWalk('auth', 'guest is gone after an unanswered link — нужен вход');
  session.setAccountKind('account');
  session.setGuestStart('idle');
  session.signOutWithReason('expired');
  await clearStoredSession();
}

const startFailureOf = (error: unknown): StartFailure =>
  error instanceof SecureStoreError ? error.failed : 'server';

async function signIn({ replaceKeysOnMismatch }: GuestStartOptions): Promise<AuthAnswer> {
  await learnOwners();
  const { keys, fresh } = await ensureGuestKeys(guestKeysStore, guestRandomBytes);
  try {
    return await accountApi.signInGuest(keys);
  } catch (error) {
    const isRefusedPair = error instanceof ApiError && error.code === 'GUEST_SECRET_MISMATCH';
    if (!isRefusedPair || !replaceKeysOnMismatch || fresh) throw error;
  }
  logWalk('auth', 'guest keys rejected — новая пара, новый гость');
  await clearGuestKeys();
  return accountApi.signInGuest((await ensureGuestKeys(guestKeysStore, guestRandomBytes)).keys);
}

/**
 * A player has signed in or out while the guest's token was being stored: store the current session
 * again.
 */
async function storeSessionAsItIs(): Promise<void> {
  const { accessToken } = useSession.getState();
  await (accessToken ? writeStoredAccessToken(accessToken) : clearStoredSession());
}

function reasonOf(error: unknown): string {
  if (error instanceof NetworkError) return 'network';
  if (error instanceof ApiError) return `${error.status} ${error.code ?? ''}`;
  return String(error).slice(0, 80);
}

const shortestPauseMs = 5000;
/** More than a minute, so that no minute contains the requests after two replacements. */
const longestPauseMs = 80_000;
let pauseMs = 0;
let replacedAt = Number.NEGATIVE_INFINITY;
// After an outage, a rejected token is replaced at once. Keep `pauseMs`: the server may reject the
// next one too.
onServerReturn(() => {
  replacedAt = Number.NEGATIVE_INFINITY;
});

/** Gets a new token for the guest after the server has rejected the current one. */
export async function replaceGuestToken(refusedToken: string): Promise<void> {
  const isStillRefused = () => useSession.getState().accessToken === refusedToken;
  if (useSession.getState().linking || !isStillRefused()) return;
  // If the server rejects the new token too, wait before requesting the next one: each makes the app
  // load its data again, and may create another guest. `waitForServer` keeps sending requests, and
  // their rejections lead here again.
  if (monotonicNow() - replacedAt < pauseMs) return;
  pauseMs = Math.min(2 * pauseMs || shortestPauseMs, longestPauseMs);
  replacedAt = monotonicNow();
  const result = await startGuestSession({ replaceKeysOnMismatch: false });
  // If a link to an account has begun meanwhile, it may still fail: the guest then needs a new token
  // at once.
  replacedAt = useSession.getState().linking ? Number.NEGATIVE_INFINITY : monotonicNow();
  if (result === 'ok') refetchFailedQueries();
  else if (isStillRefused()) useSession.getState().setAccessToken(null);
}
