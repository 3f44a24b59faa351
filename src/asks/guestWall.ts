import { HERE_POINT_ID, type MapCtaState } from '@/points/mainButton';
import type { LoginRetry } from '@/session/loginWall';

/** The scan to make after sign-in. */
export function scanRetry(pointId: string): LoginRetry {
  const params = pointId === HERE_POINT_ID ? { here: true } : { mapPointId: pointId };
  return { action: 'scanPoint', params };
}

/** What the main button was about to do, or null when it was no scan. */
export function ctaWallRetry(state: MapCtaState): LoginRetry | null {
  if (state.kind === 'firstScanHere') return scanRetry(HERE_POINT_ID);
  return 'pointId' in state ? scanRetry(state.pointId) : null;
}
