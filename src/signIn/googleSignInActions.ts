import type { QueryClient } from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { invalidateAllQueries } from '@/api/invalidateQueries';
import { useWalkStore } from '@/api/stores/walkStore';
import { noteSignedInForAsks } from '@/asks/askOutcomeActions';
import type { AuthAnswer } from '@/contract/account';
import { logWalk } from '@/foundation/walkLog';
import { usePushSyncSignal } from '@/notifications/pushSyncStore';
import { subjectOf } from '@/session/accessToken';
import { clearGuestKeys } from '@/session/guestKeys';
import { useLoginWall } from '@/session/loginWall';
import { expirePushRegistration } from '@/session/pushRegistration';
import { useSession } from '@/session/sessionStore';
import { learnOwners, shareStorageWith } from '@/session/storageOwner';
import {
  readStoredAccountKind,
  writeStoredAccessToken,
  writeStoredAccountKind,
} from '@/session/storedSession';
import { isLinkedTo, linkGuest, openStoredGuest } from './linkGuestActions';
import { clearPendingGoogleLink, mayBeLinkedTo } from './pendingGoogleLinkFile';
import { useSignInOutcome } from './signInOutcomeStore';

type GoogleSignInResult =
  | { kind: 'signedIn'; merged: AuthAnswer['merged']; fromGuest: boolean }
  | { kind: 'alreadyLinked' };

/**
 * The result for this device's guest. "linked": continues as the account. "gone": the server no
 * longer has the guest, or had already linked them although no response arrived. "leftBehind":
 * still on the server, and reachable with the device's keys.
 */
type GuestFate = 'linked' | 'gone' | 'leftBehind' | 'none';
type SignIn = { answer: AuthAnswer; guest: GuestFate; fromGuest: boolean };

/**
 * Signs in to the game server with a Google id token. Keeps the progress of this device's guest.
 */
export async function completeGoogleSignIn(
  idToken: string,
  queryClient: QueryClient,
): Promise<GoogleSignInResult> {
  const signIn = await changeSession(idToken);
  return signIn ? settle(signIn, queryClient) : { kind: 'alreadyLinked' };
}

/** Null if the session's guest belongs to another account. */
async function changeSession(idToken: string): Promise<SignIn | null> {
  const session = useSession.getState();
  // A pending deletion could otherwise delete the account that the guest has just joined.
  if (session.linking) throw new Error('The player is being linked or deleted');
  session.setLinking(true);
  try {
    await learnOwners();
    const signIn = await linkOrSignIn(idToken);
    if (!signIn) {
      await clearPendingGoogleLink();
      session.setAccountKind('account');
      return null;
    }
    const { answer, guest } = signIn;
    // The app may be closed between these steps, and must not lose anything. A guest who signs in
    // keeps the log, the streak and an unsent scan, which belong to this device.
    if (guest !== 'none') await shareStorageWith(answer.accessToken);
    await writeStoredAccountKind('account');
    await writeStoredAccessToken(answer.accessToken);
    expirePushRegistration();
    session.setSession(answer.accessToken, 'account', guest === 'linked' ? 'last' : undefined);
    if (guest === 'linked' || guest === 'gone') await clearGuestKeys();
    await clearPendingGoogleLink();
    return signIn;
  } finally {
    session.setLinking(false);
  }
}

async function linkOrSignIn(idToken: string): Promise<SignIn | null> {
  const { accessToken, accountKind } = useSession.getState();
  const isGuest = accessToken !== null && accountKind === 'guest';
  const isAwayGuest = accessToken === null && (await readStoredAccountKind()) === 'guest';
  const signInPlainly = async (guest: GuestFate): Promise<SignIn> => ({
    answer: await accountApi.signInWithGoogle(idToken),
    guest,
    fromGuest: isGuest && guest !== 'leftBehind',
  });
  if (!isGuest && !isAwayGuest) return signInPlainly(mayBeLinkedTo(idToken) ? 'gone' : 'none');

  let link = isGuest ? await linkGuest(idToken) : 'void';
  if (link === 'void') {
    // The guest's token was rejected, but the device's keys may still be valid.
    const guest = await openStoredGuest();
    if (guest === 'gone' || guest === 'leftBehind') return signInPlainly(guest);
    link = await linkGuest(idToken, guest.token);
    if (link === 'void') throw new Error('The server rejects the token that it has just issued');
  }
  if (typeof link !== 'string') return { answer: link, guest: 'linked', fromGuest: true };
  if (!isGuest) return signInPlainly('gone');
  if (link === 'taken' && !(await isLinkedTo(idToken))) return null;
  const signIn = await signInPlainly('linked');
  const isSame = subjectOf(signIn.answer.accessToken) === subjectOf(accessToken);
  return isSame ? signIn : null;
}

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
  usePushSyncSignal.getState().requestPushSync();
  // Do not wait: on a slow network the player would see "Connecting" long after signing in.
  invalidateAllQueries(queryClient);
  noteSignedInForAsks();
  wall.signedIn(merged !== null);
  return { kind: 'signedIn', merged, fromGuest };
}
