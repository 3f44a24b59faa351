import { CoachHost } from '@/coach/CoachHost';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { ShareCaptureHost } from '@/share/ShareCaptureHost';
import { LoginWallHost } from '@/signIn/LoginWallHost';
import { SignInFollowUpHost } from '@/signIn/SignInFollowUpHost';
import { SignInSheetHost } from '@/signIn/SignInSheetHost';
import { FriendSheetHost } from '@/social/friends/FriendSheetHost';
import { GiftOpenedToasts } from '@/social/gifts/GiftOpenedToasts';
import { GiftReceiver } from '@/social/gifts/GiftReceiver';
import { InviteCodeSheetHost } from '@/social/invites/InviteCodeSheet';
import { InviteRedeemer } from '@/social/invites/InviteRedeemer';
import { TradeReceiver } from '@/social/trades/TradeReceiver';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';
import { PushNotificationRouter } from './PushNotificationRouter';

/**
 * Hosts that are not needed in the first second. They load later, so that their code does not delay
 * a first scan.
 */
export const DeferredHosts = () => (
  <ErrorBoundaryPerChild>
    <PushNotificationRouter />
    <InviteRedeemer />
    <GiftReceiver />
    <InviteCodeSheetHost />
    <FriendSheetHost />
    <GiftOpenedToasts />
    <TradeReceiver />
    <CoachHost />
    <ShareCaptureHost />
    <LoginWallHost />
    <SignInSheetHost />
    <SignInFollowUpHost />
    <AppUpdateChecker />
  </ErrorBoundaryPerChild>
);
