import { useEffect, useRef } from 'react';

/** `atMs` is in milliseconds after mounting. */
type Moment = readonly [atMs: number, happen: () => void];

/**
 * Calls each function at its time while `active`. When `active` becomes false, the remaining calls
 * are cancelled.
 */
export function useTimedCallbacks(moments: readonly Moment[], active = true): void {
  const latest = useRef(moments);
  useEffect(() => {
    if (!active) return;
    const timers = latest.current.map(([atMs, happen]) => setTimeout(happen, atMs));
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [active]);
}
