import { useEffect } from 'react';
import { logWalk } from '@/foundation/walkLog';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { retryGuestSession } from './guestSession';
import { erasePlayerRecords } from './playerRecords';
import { type AccountKind, onPlayerChange, useSession } from './sessionStore';
import { writeStoredAccountKind } from './storedSession';

/**
 * A start without network leaves a new player at the sign-in screen. This goes on as soon as it can
 * work. Draws nothing.
 */
export function SessionHydrator() {
  useEffect(() => {
    const subscriptions = [
      appState.subscribe((state) => {
        if (state === 'active') void retryGuestSession();
      }),
      network.subscribe((online) => {
        if (online) void retryGuestSession();
      }),
    ];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, []);
  return null;
}

// Not from the first drawing on, but at once: by then the session has started.
onPlayerChange(erasePlayerRecords);
useSession.subscribe((now, before) => {
  if (now.accountKind && now.accountKind !== before.accountKind) storeKind(now.accountKind);
});

function storeKind(kind: AccountKind): void {
  writeStoredAccountKind(kind).catch((error: unknown) =>
    logWalk('auth', `account kind не сохранился: ${String(error).slice(0, 80)}`),
  );
}
