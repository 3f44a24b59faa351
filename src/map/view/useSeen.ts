import { type RefObject, useEffect, useRef, useState } from 'react';
import { steadyNow } from '@/platform/clock/clock';
import type { VisibleBounds } from '@/points/geo';
import type { MapFacts } from './mapFacts';
import { widened } from './viewGeometry';

/** What rises from a sign reaches this share of the view beyond it, whatever the screen. */
const reachShare = 0.15;

/** How often it is looked for while the map is on its way. */
const lookAgainMs = 250;

/**
 * What moves in the part of the map that is in view. It is looked for only when the view or the things
 * change, and while there is nothing, nothing has to run.
 */
export function useSeen<Thing>(
  facts: MapFacts,
  /** Another function only when it would find other things in the same place. */
  find: (bounds: VisibleBounds, zoom: number) => readonly Thing[],
): { seen: RefObject<readonly Thing[]>; isAny: boolean } {
  const seen = useRef<readonly Thing[]>([]);
  const [isAny, setAny] = useState(false);
  useEffect(() => {
    let lookedAt = 0;
    const look = () => {
      const now = steadyNow();
      if (facts.isMoving && Math.abs(now - lookedAt) < lookAgainMs) return;
      lookedAt = now;
      seen.current = find(widened(facts.bounds(), reachShare), facts.zoom);
      setAny(seen.current.length > 0);
    };
    look();
    facts.listeners.add(look);
    return () => void facts.listeners.delete(look);
  }, [facts, find]);
  return { seen, isAny };
}
