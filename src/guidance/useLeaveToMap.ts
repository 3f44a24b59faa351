import { router } from 'expo-router';
import { useRef } from 'react';
import { soundUiTick } from '@/foundation/sounds';
import { useScreenBackKey } from '@/foundation/ui/useBackKey';

/** Leads back to the map, by a key of the screen or by the back key. Pressed twice it leaves once. */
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
