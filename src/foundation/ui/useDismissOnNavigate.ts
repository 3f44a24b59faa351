import { useEffect, useEffectEvent } from 'react';
import { registerOverlayCloser } from '@/foundation/openOverlaysStore';

/**
 * Closes an overlay with `leave` when a notification or link opens a screen. Applies while `shown`.
 */
export function useDismissOnNavigate(shown: boolean, leave: (() => void) | null): void {
  const close = useEffectEvent(() => leave?.());
  useEffect(() => (shown ? registerOverlayCloser(() => close()) : undefined), [shown]);
}
