import { router } from 'expo-router';
import { requestSignIn, SIGN_IN_NEED_TRIGGER } from '@/asks/askOutcomeActions';
import { INVITE_WALL_ACTION } from '@/session/loginWall';
import { isAccount, useSession } from '@/session/sessionStore';

/** Guests sign in first, and then see the invite. */
export const askForInvite = (): void => requestSignIn(SIGN_IN_NEED_TRIGGER, INVITE_WALL_ACTION);

export const showInvite = (): void => router.navigate('/invite');

export const openInvite = (): void =>
  isAccount(useSession.getState()) ? showInvite() : askForInvite();

let isShown = false;

const inviteGiftBoxBusy = (): boolean => isShown;

/** The gift's screen reports here when it mounts and unmounts. */
export function noteInviteGiftBoxShown(shown: boolean): void {
  isShown = shown;
}

/**
 * Opens the next gift that an invite has brought. `navigate` opens it once, however often it is
 * called.
 */
export function openInviteGiftBox(): void {
  if (!inviteGiftBoxBusy()) router.navigate('/invite-gift');
}
