import { useState } from 'react';
import { useTimeout } from '@/foundation/useTimeout';
import type { RevealState } from '@/reveal/revealState';

/**
 * True `atMs` milliseconds after mounting, or once the animation is skipped. `onReveal` is called at
 * that time, but not after a skip.
 */
export function useRevealedAt(state: RevealState, atMs: number, onReveal?: () => void): boolean {
  const [isRevealed, setRevealed] = useState(false);
  const [delay] = useState(atMs);
  const isPlaying = state === 'playing';
  const reveal = () => {
    setRevealed(true);
    onReveal?.();
  };
  useTimeout(reveal, isPlaying && !isRevealed ? delay : null);
  return isRevealed || !isPlaying;
}
