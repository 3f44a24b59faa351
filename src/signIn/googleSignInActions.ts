import type { QueryClient } from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';
import { readAllAgain } from '@/api/readAgain';
import { useWalkStore } from '@/api/stores/walkStore';
import { noteSignedInForAsks } from '@/asks/askOutcomeActions';
import type { AuthAnswer } from '@/contract/account';
import { logWalk } from '@/foundation/walkLog';
import { subjectOf } from '@/session/accessToken';
import { clearGuestKeys } from '@/session/guestKeys';
import { useLoginWall } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { learnOwners, shareStorageWith } from '@/session/storageOwner';
import {
  readStoredAccountKind,
  writeStoredAccessToken,
  writeStoredAccountKind,
} from '@/session/storedSession';
import { isLinkedTo, linkGuest, openStoredGuest } from './linkGuestActions';
import { forgetOpenLink, mayBeLinkedTo } from './openLinkFile';
import { useSignInOutcome } from './signInOutcomeStore';

type GoogleSignInResult =
  | { kind: 'signedIn'; merged: AuthAnswer['merged']; fromGuest: boolean }
  | { kind: 'alreadyLinked' };

/**
 * What became of this phone's guest: "linked" plays on as the account; "gone" was not known any more, or had
 * gone into the account unheard; "leftBehind" waits on the server for the phone's keys.
 */
type GuestFate = 'linked' | 'gone' | 'leftBehind' | 'none';
type SignIn = { answer: AuthAnswer; guest: GuestFate; fromGuest: boolean };

/** Takes a Google id token to the game server. What a guest of this phone has collected is kept. */
export async function completeGoogleSignIn(
  idToken: string,
  queryClient: QueryClient,
): Promise<GoogleSignInResult> {
  const signIn = await changeSession(idToken);
  return signIn ? settle(signIn, queryClient) : { kind: 'alreadyLinked' };
}

/** Null when the guest of the session belongs to another account. */
async function changeSession(idToken: string): Promise<SignIn | null> {
  const session = useSession.getState();
  // A deletion that is pending could otherwise take the account with it that the guest has just joined.
  if (session.linking) throw new Error('The player is being linked or deleted');
  session.setLinking(true);
  try {
    await learnOwners();
    const signIn = await linkOrSignIn(idToken);
    if (!signIn) {
      await forgetOpenLink();
      session.setAccountKind('account');
      return null;
    }
    const { answer, guest } = signIn;
    // An app that is closed between these steps goes on with what is there, and loses nothing. Whoever
    // played as a guest finds the log, the streak and an unsent scan again: they tell of this phone.
    if (guest !== 'none') await shareStorageWith(answer.accessToken);
    await writeStoredAccountKind('account');
    await writeStoredAccessToken(answer.accessToken);
    session.setSession(answer.accessToken, 'account', guest === 'linked' ? 'last' : undefined);
    if (guest === 'linked' || guest === 'gone') await clearGuestKeys();
    await forgetOpenLink();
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
    // That says nothing of the guest, whom the phone's keys still open.
    const guest = await openStoredGuest();
    if (guest === 'gone' || guest === 'leftBehind') return signInPlainly(guest);
    link = await linkGuest(idToken, guest.token);
    if (link === 'void') throw new Error('The server refuses the token that it has just issued');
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
  // Not waited for: on a slow network the player would look at "Connecting" long after signing in.
  readAllAgain(queryClient);
  noteSignedInForAsks();
  wall.signedIn(merged !== null);
  return { kind: 'signedIn', merged, fromGuest };
}
