import { useEffect } from 'react';
import { INVITE_WALL_ACTION, useLoginRetryHandler } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';
import { runNowAndOnForeground } from '../nowAndOnReturnActions';
import { captureInstallReferrer } from './installReferrerActions';
import { usePendingInviteCode } from './inviteStore';
import { showInvite } from './openInviteActions';
import { redeemWaitingCodes } from './redeemInviteActions';
import { retellSeenGifts } from './useInviteGiftBox';
import { useMeInvite } from './useMeInvite';

/**
 * Redeems a friend's code as soon as there is a session, and reports gifts that the player has
 * seen.
 */
export function InviteRedeemer() {
  const code = usePendingInviteCode();
  const mayRedeem = useSession(
    ({ sessionHydrated, accessToken, linking }) =>
      sessionHydrated && accessToken !== null && !linking,
  );
  const gifts = useMeInvite()?.gifts;
  useEffect(() => void captureInstallReferrer(), []);
  useEffect(() => gifts && runNowAndOnForeground(() => retellSeenGifts(gifts)), [gifts]);
  useEffect(() => {
    if (code === null || !mayRedeem) return;
    return runNowAndOnForeground(() => void redeemWaitingCodes());
  }, [code, mayRedeem]);
  useLoginRetryHandler(INVITE_WALL_ACTION, showInvite);
  return null;
}
