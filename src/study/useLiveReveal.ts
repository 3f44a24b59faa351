import { useState } from 'react';
import type { RevealState } from '@/reveal/revealState';

/** For what is only told whether a reveal runs: one that has run when it was first drawn ends at once. */
export function useLiveReveal(live: boolean): RevealState {
  const [began] = useState(live);
  if (live) return 'playing';
  return began ? 'finished' : 'still';
}
