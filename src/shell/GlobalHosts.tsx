import { useEffect } from 'react';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { hydrateActivityLog } from '@/journal/activityLogStore';
import { useAfterFirstPoints } from '@/map/explore/useAfterFirstPoints';
import { keepPushTokenInStep } from '@/notifications/pushTokenSyncActions';
import { scanAction } from '@/scan/scanActions';
import { useWalkStateWatcher } from '@/walks/walkStateQuery';
import { DeferredHosts } from './DeferredHosts';
import { HomeHoldGate } from './HomeHoldGate';
import { PushNotificationRouter } from './PushNotificationRouter';

const quietHostsAfterMs = 1000;

/**
 * Overlays for all screens, and background tasks. Toasts must be last, so that they are visible on
 * pushed screens.
 */
export function GlobalHosts() {
  // Needed on every screen: the response to a scan may have been lost.
  useEffect(scanAction.watch, []);
  return (
    <ErrorBoundaryPerChild>
      <ActivityLogHydrator />
      {/* Not deferred: returning to the map later would close what has opened over it meanwhile. */}
      <PushNotificationRouter />
      <PushTokenRegistrar />
      <WalkSummaryWatcher />
      <HomeHoldGate />
      <LastHosts />
      <ToastHost />
    </ErrorBoundaryPerChild>
  );
}

function LastHosts() {
  return useAfterFirstPoints(quietHostsAfterMs) ? <DeferredHosts /> : null;
}

function ActivityLogHydrator() {
  useEffect(hydrateActivityLog, []);
  return null;
}

function PushTokenRegistrar() {
  useEffect(keepPushTokenInStep, []);
  return null;
}

function WalkSummaryWatcher() {
  useWalkStateWatcher();
  return null;
}
