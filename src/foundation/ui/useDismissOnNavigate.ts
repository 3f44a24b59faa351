import { useEffect, useEffectEvent } from 'react';
import { canMakeWay } from '@/foundation/openOverlaysStore';

/**
 * Closes an overlay with `leave` when a notification or link opens a screen. Applies while `shown`.
 */
export function useDismissOnNavigate(shown: boolean, leave: (() => void) | null): void {
  const makeWay = useEffectEvent(() => leave?.());
  useEffect(() => (shown ? canMakeWay(() => makeWay()) : undefined), [shown]);
}
