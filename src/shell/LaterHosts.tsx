import { useEffect } from 'react';
import { Apart } from '@/foundation/ui/Apart';
import { ToastHost } from '@/foundation/ui/ToastHost';
import { hydrateActivityLog } from '@/journal/activityLogStore';
import { useAfterFirstPoints } from '@/map/explore/useAfterFirstPoints';
import { keepPushTokenInStep } from '@/notifications/pushTokenSyncActions';
import { scanAction } from '@/scan/scanActions';
import { useWalkStateWatcher } from '@/walks/walkStateQuery';
import { HomeHoldGate } from './HomeHoldGate';

const quietHostsAfterMs = 1000;

/**
 * Overlays for all screens, and background tasks. Toasts must be last, so that they are visible on
 * pushed screens.
 */
export function LaterHosts() {
  // Needed on every screen: the response to a scan may have been lost.
  useEffect(scanAction.watch, []);
  return (
    <Apart>
      <ActivityLogHydrator />
      <PushTokenRegistrar />
      <WalkSummaryWatcher />
      <HomeHoldGate />
      <LastHosts />
      <ToastHost />
    </Apart>
  );
}

function LastHosts() {
  if (!useAfterFirstPoints(quietHostsAfterMs)) return null;
  const { QuietHosts } = require('./QuietHosts') as typeof import('./QuietHosts');
  return <QuietHosts />;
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
