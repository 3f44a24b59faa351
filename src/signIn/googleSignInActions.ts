import type { QueryClient } from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { ApiError } from '@/api/apiErrors';
import { useWalkStore } from '@/api/stores/walkStore';
import { noteSignedInForAsks } from '@/asks/askOutcomeActions';
import type { AuthAnswer } from '@/contract/account';
import { logWalk } from '@/foundation/walkLog';
import { clearGuestKeys, guestKeysStore, parseGuestKeys } from '@/session/guestKeys';
import { useLoginWall } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { shareStorageWith } from '@/session/storageOwner';
import { readStoredAccountKind, writeStoredAccessToken } from '@/session/storedSession';
import { useSignInOutcome } from './signInOutcomeStore';

type GoogleSignInResult =
  | { kind: 'signedIn'; merged: AuthAnswer['merged']; fromGuest: boolean }
  | { kind: 'alreadyLinked' };

type SignIn = { answer: AuthAnswer; fromGuest: boolean; linked: boolean };

/** Takes a Google id token to the game server. What a guest of this phone has collected is kept. */
export async function completeGoogleSignIn(
  idToken: string,
  queryClient: QueryClient,
): Promise<GoogleSignInResult> {
  const signIn = await changeSession(idToken);
  return signIn ? settle(signIn, queryClient) : { kind: 'alreadyLinked' };
}

/** Null when the guest of the session already belongs to an account. */
async function changeSession(idToken: string): Promise<SignIn | null> {
  const session = useSession.getState();
  session.setLinking(true);
  try {
    const signIn = await linkOrSignIn(idToken);
    if (!signIn) {
      session.setAccountKind('account');
      return null;
    }
    const { accessToken } = signIn.answer;
    if (signIn.linked) shareStorageWith(accessToken);
    await writeStoredAccessToken(accessToken);
    session.setSession(accessToken, 'account', signIn.linked ? 'last' : undefined);
    await clearGuestKeys();
    return signIn;
  } finally {
    session.setLinking(false);
  }
}

async function linkOrSignIn(idToken: string): Promise<SignIn | null> {
  const { accessToken, accountKind } = useSession.getState();
  const isGuest = accessToken !== null && accountKind === 'guest';
  const awayGuest = accessToken === null ? await signInAwayGuest() : null;
  const plainly = async () => ({
    answer: await accountApi.signInWithGoogle(idToken),
    fromGuest: isGuest,
    linked: false,
  });
  if (!isGuest && !awayGuest) return plainly();
  try {
    const answer = await accountApi.linkGuestGoogle(idToken, awayGuest ?? undefined);
    return { answer, fromGuest: true, linked: true };
  } catch (error) {
    if (!(error instanceof ApiError)) throw error;
    if (error.status === 409 && error.code === 'ALREADY_LINKED') {
      logWalk('auth', 'link: ALREADY_LINKED — запись уже с Google');
      // A guest without a session here has nothing to go on with but the account itself.
      return isGuest ? null : plainly();
    }
    const isGone = error.code === 'USER_NOT_FOUND' || error.code === 'INVALID_ACCESS_TOKEN';
    if (error.status !== 401 || !isGone) throw error;
    logWalk('auth', `link: гостя нет (${error.code}) — обычный вход`);
    return plainly();
  }
}

/**
 * The token of the guest who has played on this phone but could not be signed in at the start, or
 * null when there is none. Without it a Google sign-in would leave the guest's progress behind.
 */
async function signInAwayGuest(): Promise<string | null> {
  if ((await readStoredAccountKind()) !== 'guest') return null;
  const keys = parseGuestKeys(await guestKeysStore.read());
  if (!keys) return null;
  try {
    const answer = await accountApi.signInGuest(keys);
    return answer.created ? null : answer.accessToken;
  } catch (error) {
    // Refused keys open nothing any more. In any other case the progress may still be there.
    if (error instanceof ApiError && refusesKeys(error)) return null;
    throw error;
  }
}

const refusesKeys = ({ status }: ApiError) => status < 500 && status !== 408 && status !== 429;

function settle({ answer, fromGuest }: SignIn, queryClient: QueryClient): GoogleSignInResult {
  const merged = answer.merged ?? null;
  const wall = useLoginWall.getState();
  logWalk('auth', `google sign-in fromGuest=${fromGuest} merged=${merged ? 'yes' : 'no'}`);
  useSignInOutcome.getState().setOutcome({
    merged,
    fromGuest,
    looksGained: answer.looksGained ?? [],
    viaNeed: wall.phase === 'open',
  });
  useWalkStore.getState().reset();
  // Not waited for: on a slow network the player would look at "Connecting" long after signing in.
  void queryClient.invalidateQueries();
  noteSignedInForAsks();
  wall.signedIn(merged !== null);
  return { kind: 'signedIn', merged, fromGuest };
}
