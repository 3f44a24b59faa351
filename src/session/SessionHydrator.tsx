import { useEffect } from 'react';
import { logWalk } from '@/foundation/walkLog';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { retryGuestSession } from './guestSession';
import { erasePlayerRecords } from './playerRecords';
import { startSession } from './sessionStart';
import { type AccountKind, onPlayerChange, useSession } from './sessionStore';
import { writeStoredAccountKind } from './storedSession';

/** Decides who plays when the app starts, and keeps the kind of player for the next start. */
export function SessionHydrator() {
  useEffect(() => {
    const subscriptions = [
      onPlayerChange(erasePlayerRecords),
      useSession.subscribe((now, before) => {
        if (now.accountKind && now.accountKind !== before.accountKind) storeKind(now.accountKind);
      }),
      // A start without network leaves a new player at the sign-in screen. Go on as soon as it can work.
      appState.subscribe((state) => {
        if (state === 'active') void retryGuestSession();
      }),
      network.subscribe((online) => {
        if (online) void retryGuestSession();
      }),
    ];
    if (!useSession.getState().sessionHydrated) void startSession();
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, []);
  return null;
}

function storeKind(kind: AccountKind): void {
  writeStoredAccountKind(kind).catch((error: unknown) =>
    logWalk('auth', `account kind не сохранился: ${String(error).slice(0, 80)}`),
  );
}
