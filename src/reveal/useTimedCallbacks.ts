import { useEffect, useEffectEvent } from 'react';

/** `atMs` is in milliseconds after `active` became true. */
type Moment = readonly [atMs: number, happen: () => void];

/**
 * Calls each function at its time while `active`. When `active` becomes false, the remaining calls
 * are cancelled.
 */
export function useTimedCallbacks(moments: readonly Moment[], active = true): void {
  const start = useEffectEvent(() => moments.map(([atMs, happen]) => setTimeout(happen, atMs)));
  useEffect(() => {
    if (!active) return;
    const timers = start();
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [active]);
}
