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
 * What lies over every screen, and watches while the app is open. Toasts come last, so that one raised
 * on a pushed screen is seen there.
 */
export function LaterHosts() {
  // Wherever the player is: the answer of a scan may have been lost.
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

/** Brings back the journal of earlier runs. */
function ActivityLogHydrator() {
  useEffect(hydrateActivityLog, []);
  return null;
}

/** Keeps the server's knowledge of this phone in step. */
function PushTokenRegistrar() {
  useEffect(keepPushTokenInStep, []);
  return null;
}

/** Keeps the server's view of the player's walk fresh. */
function WalkSummaryWatcher() {
  useWalkStateWatcher();
  return null;
}
