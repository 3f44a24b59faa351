import { router } from 'expo-router';
import { useRef } from 'react';
import { soundUiTick } from '@/foundation/sounds';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';

export const toMap = () => router.dismissTo('/');

/** Leaves a screen from its button or the back button. A second press does nothing. */
export function useLeave(go: () => void = toMap): () => void {
  const hasLeft = useRef(false);
  const leave = () => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    soundUiTick();
    go();
  };
  useScreenBackKey(leave);
  return leave;
}
