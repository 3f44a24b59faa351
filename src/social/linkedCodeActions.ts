import { giftCodeFromUrl, inviteCodeFromUrl } from './codeKinds';
import { captureGiftCode } from './gifts/giftsStore';
import { captureInviteCode } from './invites/inviteStore';

/** Keeps what a friend's link has brought. */
export function captureLinkedCode(address: string | null): void {
  captureGiftCode(giftCodeFromUrl(address), 'link');
  captureInviteCode(inviteCodeFromUrl(address), 'link');
}
