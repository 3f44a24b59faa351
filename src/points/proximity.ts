import type { LatLng } from '@/contract/calls';
import { isWithinLast } from '@/foundation/isWithinLast';
import { isValidPosition } from './geo';
import { liveDistanceM, type MarkerPoint } from './reach';

const PROXIMITY_APPROACH_ENTER_M = 275;
const PROXIMITY_APPROACH_REARM_M = 350;
const PROXIMITY_SCAN_REARM_EXTRA_M = 30;
const PROXIMITY_APPROACH_WINDOW_MS = 3 * 60_000;
export const PROXIMITY_POINT_COOLDOWN_MS = 8 * 60 * 60_000;

/** "approach": the player comes near a point. "scanRange": the point can be scanned. */
export type ProximityKind = 'approach' | 'scanRange';
export type ProximityEvent = {
  kind: ProximityKind;
  pointId: string;
  /** The creature that the point may contain. */
  heroName: string | null;
  distanceM: number;
};
export type ProximityPoint = LatLng & {
  id: string;
  radiusMeters: number | null;
  readState: MarkerPoint['readState'];
  heroName: string | null;
};

/** Stores when the player was last notified about a point, separately for each kind. */
export type ProximityNotifiedStorage = {
  getLastNotifiedAt: (pointId: string, kind: ProximityKind) => number | null;
  markNotified: (pointId: string, kind: ProximityKind, nowMs: number) => void;
};

type Armed = { approachArmed: boolean; scanArmed: boolean };

/**
 * Decides when to notify the player about nearby points: once on approach, and once in scan range.
 * There is no notification for points near the first position, and none for walking back and forth.
 */
export function createProximityTracker(storage: ProximityNotifiedStorage) {
  const armed = new Map<string, Armed>();
  let lastApproachAt = Number.NEGATIVE_INFINITY;

  const wasTold = (pointId: string, kind: ProximityKind, nowMs: number) => {
    const at = storage.getLastNotifiedAt(pointId, kind);
    return at !== null && isWithinLast(PROXIMITY_POINT_COOLDOWN_MS, at, nowMs);
  };

  function advance(coords: LatLng, points: readonly ProximityPoint[], nowMs: number) {
    const notify: ProximityEvent[] = [];
    const suppressed: ProximityEvent[] = [];
    const near: ProximityEvent[] = [];

    const note = (point: ProximityPoint) => {
      const { id, heroName, radiusMeters, readState } = point;
      const distanceM = liveDistanceM(coords, point);
      const hasReach = Number.isFinite(radiusMeters) && (radiusMeters ?? 0) > 0;
      const reachM = hasReach ? (radiusMeters ?? 0) : Number.NEGATIVE_INFINITY;
      const state = armed.get(id);
      if (!state) {
        armed.set(id, {
          approachArmed: distanceM > PROXIMITY_APPROACH_ENTER_M,
          scanArmed: distanceM > reachM,
        });
        return;
      }
      if (distanceM >= PROXIMITY_APPROACH_REARM_M) state.approachArmed = true;
      if (distanceM >= reachM + PROXIMITY_SCAN_REARM_EXTRA_M) state.scanArmed = true;
      if (readState === 'COMPLETED') return;

      const event = { pointId: id, heroName, distanceM };
      const entersReach = state.scanArmed && distanceM <= reachM;
      if (entersReach) {
        state.scanArmed = false;
        const isRecent = wasTold(id, 'scanRange', nowMs);
        (isRecent ? suppressed : notify).push({ ...event, kind: 'scanRange' });
        if (!isRecent) storage.markNotified(id, 'scanRange', nowMs);
      }
      if (!state.approachArmed || distanceM > PROXIMITY_APPROACH_ENTER_M) return;
      state.approachArmed = false;
      if (entersReach) return;
      const isRecent = wasTold(id, 'approach', nowMs);
      (isRecent ? suppressed : near).push({ ...event, kind: 'approach' });
    };
    points.filter(isValidPosition).forEach(note);

    for (const event of near.sort((one, other) => one.distanceM - other.distanceM)) {
      if (isWithinLast(PROXIMITY_APPROACH_WINDOW_MS, lastApproachAt, nowMs)) {
        suppressed.push(event);
        continue;
      }
      lastApproachAt = nowMs;
      storage.markNotified(event.pointId, 'approach', nowMs);
      notify.push(event);
    }
    return { notify, suppressed };
  }
  return { advance };
}
