import { useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import type { RevealState } from '@/reveal/revealState';

/**
 * True `atMs` milliseconds after mounting, or once the animation is skipped. `onCome` is called at
 * that time, but not after a skip.
 */
export function useHasElapsed(state: RevealState, atMs: number, onCome?: () => void): boolean {
  const [come, setCome] = useState(false);
  const [delay] = useState(atMs);
  const isPlaying = state === 'playing';
  const arrive = () => {
    setCome(true);
    onCome?.();
  };
  useTimeout(arrive, isPlaying && !come ? delay : null);
  return come || !isPlaying;
}
