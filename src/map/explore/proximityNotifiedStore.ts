import { create } from 'zustand';
import { asObject } from '@/contract/asObject';
import { isWithinLast } from '@/foundation/isWithinLast';
import { persistForPlayer } from '@/foundation/playerStorage';
import { PROXIMITY_NOTIFIED_KEY } from '@/foundation/storageKeys';
import {
  PROXIMITY_POINT_COOLDOWN_MS,
  type ProximityKind,
  type ProximityNotifiedStorage,
} from '@/points/proximity';

const PROXIMITY_NOTIFIED_CAP = 32;

/** Timestamps by "<point id>:a" and "<point id>:s". */
type Times = Record<string, number>;

const keyOf = (pointId: string, kind: ProximityKind) =>
  `${pointId}:${kind === 'approach' ? 'a' : 's'}`;

function timesIn(stored: string | null): Times {
  try {
    const entries = Object.entries(asObject(JSON.parse(stored ?? '{}')));
    return Object.fromEntries(entries.filter(([, at]) => Number.isFinite(at))) as Times;
  } catch {
    return {};
  }
}

/**
 * When the player was notified of each point. Persisted, so that a restart does not repeat
 * notifications.
 */
const useProximityNotices = create<{ times: Times }>(() => ({ times: {} }));
persistForPlayer(useProximityNotices, PROXIMITY_NOTIFIED_KEY, {
  load: (stored) => ({ times: timesIn(stored) }),
  save: ({ times }) => JSON.stringify(times),
});

export const createProximityNotifiedStorage = (): ProximityNotifiedStorage => ({
  getLastNotifiedAt: (pointId, kind) =>
    useProximityNotices.getState().times[keyOf(pointId, kind)] ?? null,
  markNotified: (pointId, kind, nowMs) =>
    useProximityNotices.setState(({ times }) => {
      const latest = Object.entries({ ...times, [keyOf(pointId, kind)]: nowMs })
        .filter(([, at]) => isWithinLast(PROXIMITY_POINT_COOLDOWN_MS, at, nowMs))
        .sort(([, one], [, other]) => one - other)
        .slice(-PROXIMITY_NOTIFIED_CAP);
      return { times: Object.fromEntries(latest) };
    }),
});
