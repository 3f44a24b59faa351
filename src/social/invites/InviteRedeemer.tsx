import { useEffect } from 'react';
import { useSession } from '@/session/sessionStore';
import { nowAndOnReturn } from '../nowAndOnReturnActions';
import { captureInstallReferrer } from './installReferrerActions';
import { usePendingInviteCode } from './inviteStore';
import { redeemWaitingCodes } from './redeemInviteActions';

/** Brings a friend's code to the server as soon as somebody plays. */
export function InviteRedeemer() {
  const code = usePendingInviteCode();
  const mayRedeem = useSession(
    ({ sessionHydrated, accessToken, linking }) =>
      sessionHydrated && accessToken !== null && !linking,
  );
  useEffect(() => void captureInstallReferrer(), []);
  useEffect(() => {
    if (code === null || !mayRedeem) return;
    return nowAndOnReturn(() => void redeemWaitingCodes());
  }, [code, mayRedeem]);
  return null;
}
