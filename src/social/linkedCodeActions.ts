import { giftCodeFromUrl, inviteCodeFromUrl } from './codeKinds';
import { captureGiftCode } from './gifts/giftsStore';
import { captureInviteCode } from './invites/inviteStore';

/**
 * Stores the gift or invite code of a friend's link. Call it at every start: it also loads both
 * stores, which forget the last player's codes when another player signs in.
 */
export function captureLinkedCode(address: string | null): void {
  captureGiftCode(giftCodeFromUrl(address), 'link');
  captureInviteCode(inviteCodeFromUrl(address), 'link');
}
