import { useSession } from '@/session/sessionStore';

/** Ends the session, which resets all stores of the player. */
export function forgetPlayer(): void {
  useSession.getState().setAccessToken('a.b.c');
  useSession.getState().setAccessToken(null);
}
