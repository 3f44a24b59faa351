import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { backKey } from '@/platform/backKey/backKey';

/** While `active`, the hardware back button calls `onBack` and has no other effect. */
export function useBackHandler(active: boolean, onBack: () => void): void {
  const goBack = useEffectEvent(onBack);
  useEffect(() => {
    if (!active) return;
    return backKey.subscribe(() => {
      goBack();
      return true;
    });
  }, [active]);
}

/**
 * The same for a screen. A link or a push notification can open another screen on top at any time:
 * the back button then belongs to that one.
 */
export function useScreenBackKey(onBack: () => void, active = true): void {
  useBackHandler(useIsFocused() && active, onBack);
}
