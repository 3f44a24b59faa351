import { CoachHost } from '@/coach/CoachHost';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { ShareCaptureHost } from '@/share/ShareCaptureHost';
import { LoginWallHost } from '@/signIn/LoginWallHost';
import { SignInFollowUpHost } from '@/signIn/SignInFollowUpHost';
import { SignInSheetHost } from '@/signIn/SignInSheetHost';
import { FriendSheetHost } from '@/social/friends/FriendSheet';
import { GiftOpenedToasts } from '@/social/gifts/GiftOpenedToasts';
import { InviteCodeSheetHost } from '@/social/invites/InviteCodeSheet';
import { GiftReceiver, InviteRedeemer, TradeReceiver } from '@/social/SocialReceivers';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';

/**
 * Hosts that are not needed in the first second. They load later, so that their code does not delay
 * a first scan.
 */
export const DeferredHosts = () => (
  <ErrorBoundaryPerChild>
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
