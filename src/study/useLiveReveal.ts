import { useState } from 'react';
import type { RevealState } from '@/reveal/revealState';

/**
 * Converts a boolean to a reveal state. A reveal that was running on mount ends as `finished`, so
 * nothing is animated again.
 */
export function useLiveReveal(live: boolean): RevealState {
  const [began] = useState(live);
  if (live) return 'playing';
  return began ? 'finished' : 'still';
}
