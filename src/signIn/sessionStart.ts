import { isAccessTokenExpired } from '@/api/accessToken';
import { logWalk } from '@/foundation/walkLog';
import { erasePlayerRecords } from '@/session/playerRecords';
import { type AccountKind, onPlayerChange, useSession } from '@/session/sessionStore';
import {
  clearStoredSession,
  readStoredAccessToken,
  readStoredAccountKind,
  writeStoredAccountKind,
} from '@/session/storedSession';
import { startGuestSession } from './guestSession';

type StoredSession = {
  storedToken: string | null;
  tokenExpired: boolean;
  storedKind: AccountKind | null;
};

export type SessionStartDecision =
  | { kind: 'use-token'; accountKind: AccountKind }
  | { kind: 'guest' }
  | { kind: 'signed-out'; expired: boolean };

/** Who plays at the start. Only a player who had an account is asked to sign in. */
export function decideSessionStart(stored: StoredSession): SessionStartDecision {
  const { storedToken, tokenExpired, storedKind } = stored;
  if (storedToken && !tokenExpired) {
    return { kind: 'use-token', accountKind: storedKind ?? 'account' };
  }
  const isGuest = storedToken ? storedKind === 'guest' : storedKind !== 'account';
  return isGuest ? { kind: 'guest' } : { kind: 'signed-out', expired: Boolean(storedToken) };
}

/** Carries the decision out. Whatever fails, the tabs may go on afterwards. */
export async function startSession(): Promise<void> {
  const session = useSession.getState();
  try {
    const [storedToken, storedKind] = await Promise.all([
      readStoredAccessToken(),
      readStoredAccountKind(),
    ]);
    const tokenExpired = storedToken !== null && isAccessTokenExpired(storedToken, Date.now());
    const decision = decideSessionStart({ storedToken, tokenExpired, storedKind });
    if (decision.kind === 'guest') {
      await startGuestSession();
    } else if (decision.kind === 'use-token') {
      session.setSession(storedToken ?? '', decision.accountKind);
    } else {
      session.setAccountKind(storedKind);
      if (decision.expired) {
        await clearStoredSession();
        session.signOutWithReason('expired');
      }
    }
  } finally {
    session.setSessionHydrated(true);
  }
}

function storeKind(kind: AccountKind): void {
  writeStoredAccountKind(kind).catch((error: unknown) =>
    logWalk('auth', `account kind не сохранился: ${String(error).slice(0, 80)}`),
  );
}

// Whoever starts a session has these listening before it begins.
onPlayerChange(erasePlayerRecords);
useSession.subscribe((now, before) => {
  if (now.accountKind && now.accountKind !== before.accountKind) storeKind(now.accountKind);
});
