import { useEffect } from 'react';
import { INVITE_WALL_ACTION, useLoginRetryHandler } from '@/session/loginWall';
import { useNowAndOnForeground } from '../useNowAndOnForeground';
import { usePendingInviteCode } from './inviteStore';
import { showInvite } from './openInviteActions';
import { captureInstallReferrer, redeemWaitingCodes } from './redeemInviteActions';
import { retellSeenGifts } from './useInviteGiftBox';
import { useMeInvite } from './useMeInvite';

/**
 * Redeems a friend's code as soon as there is a session, and reports gifts that the player has
 * seen.
 */
export function InviteRedeemer() {
  const code = usePendingInviteCode();
  const gifts = useMeInvite()?.gifts;
  useEffect(() => void captureInstallReferrer(), []);
  useNowAndOnForeground(() => retellSeenGifts(gifts ?? []), gifts ?? null);
  useNowAndOnForeground(() => void redeemWaitingCodes(), code);
  useLoginRetryHandler(INVITE_WALL_ACTION, showInvite);
  return null;
}
