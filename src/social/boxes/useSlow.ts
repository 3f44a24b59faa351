import { useEffect, useState } from 'react';

/** After so long the player hears that there is no connection. An answer that still comes takes over. */
const slowMs = 5000;

/** Whether something has been awaited for too long. */
export function useSlow(waits: boolean): boolean {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    if (!waits) return;
    const timer = setTimeout(() => setSlow(true), slowMs);
    return () => {
      clearTimeout(timer);
      setSlow(false);
    };
  }, [waits]);
  return slow && waits;
}
