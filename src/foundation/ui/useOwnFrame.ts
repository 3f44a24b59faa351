import { useEffect, useState } from 'react';

const waiting = new Set<() => void>();
let isAsked = false;

function ask(): void {
  if (isAsked) return;
  isAsked = true;
  requestAnimationFrame(() => {
    isAsked = false;
    const [next] = waiting;
    if (!next) return;
    waiting.delete(next);
    next();
    if (waiting.size > 0) ask();
  });
}

/**
 * False until it is the caller's turn to be drawn: of all that wait, one in each frame. For the heavy parts
 * of a long list, which are wanted long before they come into view. What is `wantedNow` does not wait.
 */
export function useOwnFrame(wantedNow: boolean): boolean {
  const [isDue, setDue] = useState(wantedNow);
  useEffect(() => {
    if (isDue) return;
    const draw = () => setDue(true);
    waiting.add(draw);
    ask();
    return () => void waiting.delete(draw);
  }, [isDue]);
  return isDue;
}
