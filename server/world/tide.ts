import type { LowTide } from '../../src/contract/mapPoints.ts';
import type { Position } from './position.ts';

/** Time between two low tides. */
const tideMs = 12.42 * 3600 * 1000;
const openAroundLowMs = 1.5 * 3600 * 1000;
const dropM = 1.8;

/**
 * Time of the low tide nearest to `at`. Like the moon, low tide moves around the earth from east to
 * west.
 */
function lowWaterNear({ lng }: Position, at: number): number {
  const shift = (lng / 360) * tideMs * 2;
  return Math.round((at + shift) / tideMs) * tideMs - shift;
}

/** The current low tide, or the next one. */
function nextLowWater(position: Position, at: number) {
  const nearest = lowWaterNear(position, at);
  const over = at > nearest + openAroundLowMs;
  const low = over ? nearest + tideMs : nearest;
  return { low, opensAt: low - openAroundLowMs };
}

/** Start of the current low tide, or null at other times. */
export function lowTideSince(position: Position, now: Date): Date | null {
  const { opensAt } = nextLowWater(position, now.getTime());
  return opensAt <= now.getTime() ? new Date(opensAt) : null;
}

export function lowTideAt(position: Position, now: Date, readLastAt: string | null): LowTide {
  const at = now.getTime();
  const { low, opensAt } = nextLowWater(position, at);
  const readThisTide = readLastAt !== null && Date.parse(readLastAt) >= opensAt;
  const openNow = at >= opensAt && at <= low + openAroundLowMs;
  return {
    openNow,
    // Null outside low tide.
    dropM: openNow ? dropM : null,
    lowWaterAt: new Date(low).toISOString(),
    turnAt: new Date(opensAt > at ? opensAt : opensAt + tideMs).toISOString(),
    readingPending: !readThisTide,
  };
}
