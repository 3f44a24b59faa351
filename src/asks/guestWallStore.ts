import { useStarterKitStore } from '@/api/stores/starterKitStore';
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
