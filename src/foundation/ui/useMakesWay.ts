import { useEffect, useEffectEvent } from 'react';
import { canMakeWay } from '@/foundation/laidOverStore';

/**
 * Closes an overlay with `leave` when a notification or link opens a screen. Applies while `shown`.
 */
export function useMakesWay(shown: boolean, leave: (() => void) | null): void {
  const makeWay = useEffectEvent(() => leave?.());
  useEffect(() => (shown ? canMakeWay(() => makeWay()) : undefined), [shown]);
}
