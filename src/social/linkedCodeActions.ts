import { giftCodeFromUrl, inviteCodeFromUrl } from './codeKinds';
import { captureGiftCode } from './gifts/giftsStore';
import { captureInviteCode } from './invites/inviteStore';

/** Stores the gift or invite code of a friend's link. */
export function captureLinkedCode(address: string | null): void {
  captureGiftCode(giftCodeFromUrl(address), 'link');
  captureInviteCode(inviteCodeFromUrl(address), 'link');
}
