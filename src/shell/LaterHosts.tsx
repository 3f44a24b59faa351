import { useEffect } from 'react';
import { CoachHost } from '@/coach/CoachHost';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { hydrateActivityLog } from '@/journal/activityLogStore';
import { keepPushTokenInStep } from '@/notifications/pushTokenSyncActions';
import { scanAction } from '@/scan/scanActions';
import { ShareCaptureHost } from '@/share/ShareCaptureHost';
import { LoginWallHost } from '@/signIn/LoginWallHost';
import { SignInFollowUpHost } from '@/signIn/SignInFollowUpHost';
import { SignInSheetHost } from '@/signIn/SignInSheetHost';
import { GiftOpenedToasts } from '@/social/gifts/GiftOpenedToasts';
import { GiftReceiver } from '@/social/gifts/GiftReceiver';
import { TradeReceiver } from '@/social/trades/TradeReceiver';
import { AppUpdateChecker } from '@/update/AppUpdateChecker';
import { useWalkStateWatcher } from '@/walks/walkStateQuery';
import { HomeHoldGate } from './HomeHoldGate';
import { PushNotificationRouter } from './PushNotificationRouter';

/**
 * What lies over every screen, and watches while the app is open. Toasts come last, so that one raised
 * on a pushed screen is seen there.
 */
export function LaterHosts() {
  // Wherever the player is: the answer of a scan may have been lost.
  useEffect(scanAction.watch, []);
  useEffect(keepPushTokenInStep, []);
  return (
    <>
      <ActivityLogHydrator />
      <WalkSummaryWatcher />
      <HomeHoldGate />
      <PushNotificationRouter />
      <GiftReceiver />
      <GiftOpenedToasts />
      <TradeReceiver />
      <CoachHost />
      <ShareCaptureHost />
      <LoginWallHost />
      <SignInSheetHost />
      <SignInFollowUpHost />
      <ToastHost />
      <AppUpdateChecker />
    </>
  );
}

/** Brings back the journal of earlier runs. */
function ActivityLogHydrator() {
  useEffect(hydrateActivityLog, []);
  return null;
}

/** Keeps the server's view of the player's walk fresh. */
function WalkSummaryWatcher() {
  useWalkStateWatcher();
  return null;
}
