import { useEffect, useEffectEvent } from 'react';

/** Calls `run` once after `ms`, or never if null. Starts again whenever `ms` or `restart` changes. */
export function useTimeout(run: () => void, ms: number | null, restart?: unknown): void {
  const latest = useEffectEvent(run);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of `restart` starts the timer again
  useEffect(() => {
    if (ms === null) return;
    const timer = setTimeout(() => latest(), ms);
    return () => clearTimeout(timer);
  }, [ms, restart]);
}
