import { useEffect, useEffectEvent } from 'react';
import { backKey } from '@/platform/backKey/backKey';

/** While `active`, the hardware back key runs `onBack` and goes no further. */
export function useBackKey(active: boolean, onBack: () => void): void {
  const goBack = useEffectEvent(onBack);
  useEffect(() => {
    if (!active) return;
    return backKey.subscribe(() => {
      goBack();
      return true;
    });
  }, [active]);
}
