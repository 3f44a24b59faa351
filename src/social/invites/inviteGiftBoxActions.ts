import { router } from 'expo-router';

let isShown = false;

export const inviteGiftBoxBusy = (): boolean => isShown;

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
