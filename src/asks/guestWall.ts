import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { HERE_POINT_ID, type MapCtaState } from '@/points/mainButton';
import type { LoginRetry } from '@/session/loginWall';
import { useSession } from '@/session/sessionStore';

/** A guest whose demo has ended signs in before the next scan. */
export function useGuestWallKnown(): boolean {
  const guest = useSession((session) => session.accountKind === 'guest');
  const demoEnded = useStarterKitStore((state) => state.demoEnded);
  return guest && demoEnded;
}

export function guestWallKnown(): boolean {
  return useSession.getState().accountKind === 'guest' && useStarterKitStore.getState().demoEnded;
}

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
