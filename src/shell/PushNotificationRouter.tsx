import { type Href, useRootNavigationState, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { logWalk } from '@/foundation/walkLog';
import { mapPointsLoader } from '@/map/explore/mapPointsActions';
import { isFirstPress } from '@/notifications/pressedMessagesFile';
import { type PushTarget, readPushTarget } from '@/notifications/pushTarget';
import {
  getLaunchTap,
  type NotificationTap,
  subscribeTaps,
} from '@/platform/notifications/notifications';
import { useSession } from '@/session/sessionStore';
import { offerIncomingTrades } from '@/social/trades/incomingTradesQuery';

const mapAddress = (target: PushTarget): Href => {
  if (target.to !== 'point') return '/';
  // A new token makes the map show the point again if it was shown before.
  const params = { focusPointId: target.pointId, focusToken: String(Date.now()) };
  return { pathname: '/', params };
};

/** Opens the screen for a pressed push notification, also if the press has started the app. */
export function PushNotificationRouter() {
  const router = useRouter();
  const isReady = Boolean(useRootNavigationState()?.key);
  const [target, setTarget] = useState<PushTarget | null>(null);

  useEffect(() => {
    let isMounted = true;
    const take = (tap: NotificationTap | null) => {
      const next = isMounted && tap && readPushTarget(tap.data);
      if (!next || !isFirstPress(tap.id)) return;
      logWalk('push', `tap ${next.to === 'point' ? `point=${next.pointId}` : next.to}`);
      setTarget(next);
    };
    getLaunchTap().then(take, () => {});
    const unsubscribe = subscribeTaps(take);
    return () => {
      isMounted = false;
      unsubscribe();
    };
  }, []);

  useEffect(() => {
    if (!target || !isReady) return;
    setTarget(null);
    // Without a session, the press only opens the app.
    if (!useSession.getState().accessToken) return;
    dismissOverlays();
    if (target.to === 'home') router.navigate('/pouch');
    // Above an open screen, `navigate` would mount all tabs a second time.
    else router.dismissTo(mapAddress(target));
    if (target.to === 'trades') void offerIncomingTrades();
    // The loaded points may be from before the point woke up.
    if (target.to === 'point') mapPointsLoader.load();
  }, [target, isReady, router]);
  return null;
}
