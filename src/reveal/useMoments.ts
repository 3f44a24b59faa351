import { useEffect, useRef } from 'react';

/** When something happens, in milliseconds from the first drawing. */
export type Moment = readonly [atMs: number, happen: () => void];

/** Lets each moment come at its time, while `active`. What is left when that ends does not come. */
export function useMoments(moments: readonly Moment[], active = true): void {
  const latest = useRef(moments);
  useEffect(() => {
    if (!active) return;
    const timers = latest.current.map(([atMs, happen]) => setTimeout(happen, atMs));
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [active]);
}
