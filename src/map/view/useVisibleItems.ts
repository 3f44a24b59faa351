import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { monotonicNow } from '@/platform/clock/clock';
import type { VisibleBounds } from '@/points/geo';
import type { MapViewport } from './mapFacts';
import { widened } from './viewGeometry';

/** Halos and waves extend beyond their signs by at most this fraction of the view. */
const reachShare = 0.15;

const lookAgainMs = 250;

/**
 * Finds the animated things in the visible part of the map. It checks only when the view or the
 * things change. While `isAny` is false, no animation needs to run.
 */
export function useVisibleItems<Thing>(
  viewport: MapViewport,
  things: readonly Thing[],
  findIn: (bounds: VisibleBounds, zoom: number) => readonly Thing[],
): { seen: RefObject<readonly Thing[]>; isAny: boolean } {
  const seen = useRef<readonly Thing[]>([]);
  const [isAny, setAny] = useState(false);
  const find = useEffectEvent(findIn);
  // biome-ignore lint/correctness/useExhaustiveDependencies: checks again when the things change
  useEffect(() => {
    let lookedAt = 0;
    const look = () => {
      const now = monotonicNow();
      if (viewport.isMoving && Math.abs(now - lookedAt) < lookAgainMs) return;
      lookedAt = now;
      seen.current = find(widened(viewport.bounds(), reachShare), viewport.zoom);
      setAny(seen.current.length > 0);
    };
    look();
    return viewport.subscribe(look);
  }, [viewport, things]);
  return { seen, isAny };
}
