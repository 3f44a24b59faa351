import { useEffect, useEffectEvent, useState } from 'react';
import type { RevealState } from '@/reveal/revealState';

/**
 * True `atMs` milliseconds after mounting, or once the animation is skipped. `onCome` is called at
 * that time, but not after a skip.
 */
export function useHasElapsed(state: RevealState, atMs: number, onCome?: () => void): boolean {
  const [come, setCome] = useState(false);
  const [delay] = useState(atMs);
  const told = useEffectEvent(() => onCome?.());

  useEffect(() => {
    if (state !== 'playing' || come) return;
    const timer = setTimeout(() => {
      setCome(true);
      told();
    }, delay);
    return () => clearTimeout(timer);
  }, [state, come, delay]);

  return come || state !== 'playing';
}
