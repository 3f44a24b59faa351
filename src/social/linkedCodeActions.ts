import { codeFromUrl, giftCodes, inviteCodes } from './codeKinds';
import { captureGiftCode } from './gifts/giftsStore';
import { captureInviteCode } from './invites/inviteStore';

/** Keeps what a friend's link has brought. */
export function captureLinkedCode(address: string | null): void {
  captureGiftCode(codeFromUrl(address, giftCodes), 'link');
  captureInviteCode(codeFromUrl(address, inviteCodes), 'link');
}
