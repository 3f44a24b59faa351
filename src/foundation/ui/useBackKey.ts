import { useEffect, useRef } from 'react';
import { backKey } from '@/platform/backKey/backKey';

/** While `active`, the hardware back key runs `onBack` and goes no further. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!active) return;
    return backKey.subscribe(() => {
      latest.current();
      return true;
    });
  }, [active]);
}
