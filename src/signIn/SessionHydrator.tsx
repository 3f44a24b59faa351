import { useEffect } from 'react';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { retryGuestSession } from './guestSessionActions';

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
