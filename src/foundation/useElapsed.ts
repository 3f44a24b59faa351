import { useState } from 'react';
import { useTimeout } from './useTimeout';

/** True once `active` has been true for `ms` milliseconds. */
export function useElapsed(active: boolean, ms: number): boolean {
  const [elapsed, setElapsed] = useState(false);
  if (elapsed && !active) setElapsed(false);
  useTimeout(() => setElapsed(true), active ? ms : null);
  return elapsed && active;
}
