import { logWalk } from '@/foundation/walkLog';
import { device } from '@/platform/device/device';
import { giftCodeFromReferrer, inviteCodeFromReferrer } from '../codeKinds';
import { captureGiftCode } from '../gifts/giftsStore';
import { captureInviteCode, inviteLocal, noteReferrerChecked } from './inviteStore';

/**
 * Stores the codes in the install referrer. Retried until the Play Store has responded once. Never
 * fails.
 */
export async function captureInstallReferrer(): Promise<void> {
  if (inviteLocal().referrerChecked) return;
  let referrer: string;
  try {
    referrer = await device.installReferrer();
  } catch (error) {
    logWalk('invite', `install referrer unavailable: ${String(error).slice(0, 80)}`);
    return;
  }
  const invite = inviteCodeFromReferrer(referrer);
  if (invite) {
    captureInviteCode(invite, 'referrer');
    logWalk('invite', 'code from install referrer');
  }
  const gift = giftCodeFromReferrer(referrer);
  if (gift) {
    captureGiftCode(gift, 'referrer');
    logWalk('gifts', 'code from install referrer');
  }
  noteReferrerChecked();
}
