import { useEffect, useEffectEvent, useState } from 'react';
import type { RevealState } from '@/reveal/revealState';

/**
 * Whether the moment has come, `atMs` after the view was first drawn. `onCome` runs then, but not when
 * the player skips to the end.
 */
export function useMoment(state: RevealState, atMs: number, onCome?: () => void): boolean {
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
