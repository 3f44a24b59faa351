import { ctaScanPointId, HERE_POINT_ID, type MapCtaState } from '@/points/mainButton';
import type { LoginRetry } from '@/session/loginWall';

/** The scan to repeat after sign-in. */
export function scanRetry(pointId: string): LoginRetry {
  const params = pointId === HERE_POINT_ID ? { here: true } : { mapPointId: pointId };
  return { action: 'scanPoint', params };
}

/** The action of the main button to repeat after sign-in; null if it is not a scan. */
export function ctaWallRetry(state: MapCtaState): LoginRetry | null {
  const pointId = ctaScanPointId(state);
  return pointId === null ? null : scanRetry(pointId);
}
