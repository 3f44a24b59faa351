import { useEffect } from 'react';
import { taxonDisplayName } from '@/cards/taxonNames';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { useLocaleStore } from '@/i18n/localeStore';
import { presentLocalNotification } from '@/notifications/localNoticeActions';
import {
  createProximityTracker,
  type ProximityEvent,
  type ProximityPoint,
} from '@/points/proximity';
import type { MarkerPoint } from '@/points/reach';
import { usePlayerPosition } from '@/position/playerPositionStore';
import { useMarkerPoints } from './markerPointsStore';
import { createProximityNotifiedStorage } from './proximityNotifiedStore';

/** Notifies the player of nearby points while the app is open. */
export function useProximityAlerts(): void {
  useEffect(() => {
    const tracker = createProximityTracker(createProximityNotifiedStorage());
    const look = () => {
      const { coords, trusted } = usePlayerPosition.getState();
      if (!coords || !trusted) return;
      const points = useMarkerPoints.getState().map(proximityPoint);
      const { notify, suppressed } = tracker.advance(coords, points, Date.now());
      for (const event of suppressed) logEvent(event, '-suppressed');
      for (const event of notify) {
        logEvent(event);
        void presentLocalNotification(...noticeOf(event));
      }
    };
    look();
    return usePlayerPosition.subscribe(({ coords }, { coords: before }) => {
      if (coords !== before) look();
    });
  }, []);
}

function proximityPoint({ preview, ...point }: MarkerPoint): ProximityPoint {
  const { lang } = useLocaleStore.getState();
  const next = preview?.next;
  return {
    ...point,
    heroName: next ? taxonDisplayName({ ...next, name: next.taxonName }, lang).primary : null,
  };
}

function logEvent({ kind, pointId, distanceM, heroName }: ProximityEvent, mark = ''): void {
  const hero = heroName ? 'yes' : 'no';
  logWalk('proximity', `${kind}${mark} point=${pointId} d=${Math.round(distanceM)}m hero=${hero}`);
}

function noticeOf({ kind, heroName }: ProximityEvent): [title: string, body: string] {
  if (kind === 'scanRange') return [i18n.t('proximity.scanTitle'), i18n.t('proximity.scanBody')];
  const body = heroName
    ? i18n.t('proximity.nearBodyHero', { name: heroName })
    : i18n.t('proximity.nearBody');
  return [i18n.t('proximity.nearTitle'), body];
}
