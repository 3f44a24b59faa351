import type { LatLng } from '@/contract/calls';
import { liveDistanceM, type MarkerPoint, pointIsTarget, reachOf } from './reach';

export const CTA_HAPTIC_EXIT_MARGIN_M = 15;

/**
 * The points that the player is at, and those just entered. A point is left only well outside its
 * range, so that an inaccurate position at the edge triggers one vibration.
 */
export function ctaHapticStep(
  insideBefore: ReadonlySet<string>,
  coords: LatLng,
  points: readonly MarkerPoint[],
  relaxedRangeM: number | null,
  exitMarginM = CTA_HAPTIC_EXIT_MARGIN_M,
): { inside: Set<string>; entered: string[] } {
  const inside = new Set<string>();
  const entered: string[] = [];
  for (const point of points) {
    if (!pointIsTarget(point)) continue;
    const distanceM = liveDistanceM(coords, point);
    const reach = reachOf(point, relaxedRangeM);
    if (insideBefore.has(point.id)) {
      if (distanceM <= reach + exitMarginM) inside.add(point.id);
    } else if (distanceM <= reach) {
      inside.add(point.id);
      entered.push(point.id);
    }
  }
  return { inside, entered };
}
