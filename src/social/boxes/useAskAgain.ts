import { useEffect, useEffectEvent } from 'react';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';

const askAgainMs = 10_000;

/**
 * While the server cannot be reached: retries at intervals, and at once when the network or the
 * player returns.
 */
export function useAskAgain(waits: boolean, ask: () => void): void {
  const again = useEffectEvent(ask);
  useEffect(() => {
    if (!waits) return;
    // Android reports when the network is back, but not when the server is.
    const timer = setInterval(() => {
      if (appState.isActive()) again();
    }, askAgainMs);
    const ends = [
      network.subscribe((online) => {
        if (online) again();
      }),
      appState.subscribe((state) => {
        if (state === 'active') again();
      }),
    ];
    return () => {
      clearInterval(timer);
      for (const end of ends) end();
    };
  }, [waits]);
}
