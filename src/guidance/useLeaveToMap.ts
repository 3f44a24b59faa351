import { router } from 'expo-router';
import { useRef } from 'react';
import { soundUiTick } from '@/foundation/sounds';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';

/** Returns to the map from a button or the back button. A second press does nothing. */
export function useLeaveToMap(onLeave?: () => void): () => void {
  const left = useRef(false);
  const leave = () => {
    if (left.current) return;
    left.current = true;
    soundUiTick();
    onLeave?.();
    router.dismissTo('/');
  };
  useScreenBackKey(leave);
  return leave;
}
