import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useSession } from '@/session/sessionStore';

/** True for a guest whose trial has ended, and who has to sign in before the next scan. */
export function useGuestWallKnown(): boolean {
  const guest = useSession((session) => session.accountKind === 'guest');
  const demoEnded = useStarterKitStore((state) => state.demoEnded);
  return guest && demoEnded;
}

export function guestWallKnown(): boolean {
  return useSession.getState().accountKind === 'guest' && useStarterKitStore.getState().demoEnded;
}
