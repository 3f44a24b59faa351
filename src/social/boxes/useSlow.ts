import { useEffect, useState } from 'react';
import { requestLimits } from '@/api/apiRequest';

/** True once waiting has taken too long. */
export function useSlow(waits: boolean): boolean {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    if (!waits) return;
    const timer = setTimeout(() => setSlow(true), requestLimits.slowMs);
    return () => {
      clearTimeout(timer);
      setSlow(false);
    };
  }, [waits]);
  return slow && waits;
}
