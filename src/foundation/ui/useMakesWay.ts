import { useEffect, useEffectEvent } from 'react';
import { canMakeWay } from '@/foundation/laidOverStore';

/** For what covers a screen while `shown`: how it leaves when a message or a link leads to what lies beneath. */
export function useMakesWay(shown: boolean, leave: (() => void) | null): void {
  const makeWay = useEffectEvent(() => leave?.());
  useEffect(() => (shown ? canMakeWay(() => makeWay()) : undefined), [shown]);
}
