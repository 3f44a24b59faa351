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
import { startGuestSession } from './guestSessionActions';
import { decideSessionStart } from './sessionStart';

/** Decides who plays, and lets them. Whatever fails, the tabs may go on afterwards. */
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
