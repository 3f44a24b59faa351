import { logWalk } from '@/foundation/walkLog';
import { isAccessTokenExpired } from '@/session/accessToken';
import { type AccountKind, useSession } from '@/session/sessionStore';
import { takeOverStorage } from '@/session/storageOwner';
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
      session.setSession(storedToken ?? '', decision.accountKind, 'last');
    } else {
      session.setAccountKind(storedKind);
      if (storedToken && decision.expired) {
        // Whose it was says the token, so that the same account finds everything again.
        takeOverStorage(storedToken, 'last');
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

// Whoever starts a session has this listening before it begins.
useSession.subscribe((now, before) => {
  if (now.accountKind && now.accountKind !== before.accountKind) storeKind(now.accountKind);
});
