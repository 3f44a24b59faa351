import { useSession } from '@/session/sessionStore';

/** Ends the session, so that every store of the player starts anew. */
export function forgetPlayer(): void {
  useSession.getState().setAccessToken('a.b.c');
  useSession.getState().setAccessToken(null);
}
