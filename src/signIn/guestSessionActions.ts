import type { Query } from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { setGuestSessionRejectedHandler } from '@/api/apiRequest';
import { queryClient } from '@/api/queryClient';
import type { AuthAnswer } from '@/contract/account';
import { SecureStoreError } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';
import {
  clearGuestKeys,
  ensureGuestKeys,
  guestKeysStore,
  guestRandomBytes,
} from '@/session/guestKeys';
import { type StartFailure, useSession } from '@/session/sessionStore';
import { isLastPlayer, learnOwners } from '@/session/storageOwner';
import { clearStoredSession, writeStoredAccessToken } from '@/session/storedSession';
import { openLink } from './openLinkFile';

/** "disabled": the server takes no guests. */
type GuestStartResult = 'ok' | 'failed' | 'disabled';
type GuestStartOptions = { replaceKeysOnMismatch: boolean };

let underWay: Promise<GuestStartResult> | null = null;

/** Signs in as this phone's guest. Calls that come while one is under way share its result. */
export function startGuestSession(
  options: GuestStartOptions = { replaceKeysOnMismatch: true },
): Promise<GuestStartResult> {
  underWay ??= start(options).finally(() => {
    underWay = null;
  });
  return underWay;
}

/** Nobody plays, and the last one here had no account: only a failure keeps the guest out. */
export function isGuestShutOut(): boolean {
  const session = useSession.getState();
  const isAccount = session.accountKind === 'account' || session.signedOutReason !== null;
  return session.sessionHydrated && !session.accessToken && !session.linking && !isAccount;
}

/** For a guest who is shut out. Waits for a try that is under way. */
export async function retryGuestSession(): Promise<void> {
  await underWay;
  if (isGuestShutOut()) await startGuestSession();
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
      // A Google sign-in under way may still fail; the guest is then due for another try.
      if (linking && !accessToken) failStart('server');
      else setGuestStart('idle');
      return 'ok';
    }
    // Recognised keys are the same guest, whose expired token was replaced.
    const beginner = answer.created === false ? 'last' : 'new';
    if (openLink() && !isLastPlayer(answer.accessToken, beginner)) {
      await leaveToAccount();
      return 'failed';
    }
    useSession.getState().setSession(answer.accessToken, 'guest', beginner);
    logWalk('auth', answer.created ? 'guest created' : 'guest signed in');
    return 'ok';
  } catch (error) {
    const { identity, setGuestStart, failStart } = useSession.getState();
    logWalk('auth', `guest sign-in failed: ${reasonOf(error)}`);
    const isDisabled = error instanceof ApiError && error.status === 404;
    // Whoever has signed in meanwhile needs no guest.
    if (identity === before.identity && !isDisabled) failStart(startFailureOf(error));
    else setGuestStart('idle');
    return isDisabled ? 'disabled' : 'failed';
  }
}

/**
 * The guest was being linked when the server was last heard of, and is gone now: the album is with the
 * account. A new guest in its place would look like a lost one.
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

/** Somebody signed in or out while the guest's token was being written over theirs. */
async function storeSessionAsItIs(): Promise<void> {
  const { accessToken } = useSession.getState();
  await (accessToken ? writeStoredAccessToken(accessToken) : clearStoredSession());
}

function reasonOf(error: unknown): string {
  if (error instanceof NetworkError) return 'network';
  if (error instanceof ApiError) return `${error.status} ${error.code ?? ''}`;
  return String(error).slice(0, 80);
}

let lastReplacement: string | null = null;

setGuestSessionRejectedHandler(async (refusedToken) => {
  const isStillRefused = () => useSession.getState().accessToken === refusedToken;
  if (useSession.getState().linking || !isStillRefused()) return;
  const result = await startGuestSession({ replaceKeysOnMismatch: false });
  if (result !== 'ok') {
    if (isStillRefused()) useSession.getState().setAccessToken(null);
    return;
  }
  // A server that refuses the new token too would be asked without end.
  if (refusedToken !== lastReplacement) readWhatWasRefused();
  lastReplacement = useSession.getState().accessToken;
});

/** The same guest goes on under another token, so nothing else makes the screens ask again. */
function readWhatWasRefused(): void {
  const predicate = ({ state }: Query) => state.status === 'error';
  void queryClient.refetchQueries({ type: 'active', predicate }, { cancelRefetch: false });
}
