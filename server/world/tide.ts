import type { LowTide } from '../../src/contract/mapPoints.ts';
import type { Position } from './position.ts';

/** From one low water to the next. */
const tideMs = 12.42 * 3600 * 1000;
const openAroundLowMs = 1.5 * 3600 * 1000;
const dropM = 1.8;

/** High water follows the moon around the earth. */
function lowWaterNear({ lng }: Position, at: number): number {
  const shift = (lng / 360) * tideMs * 2;
  return Math.round((at + shift) / tideMs) * tideMs - shift;
}

export function lowTideAt(position: Position, now: Date, readLastAt: string | null): LowTide {
  const at = now.getTime();
  const nearest = lowWaterNear(position, at);
  const over = at > nearest + openAroundLowMs;
  const low = over ? nearest + tideMs : nearest;
  const opensAt = low - openAroundLowMs;
  const readThisTide = readLastAt !== null && Date.parse(readLastAt) >= opensAt;
  return {
    openNow: at >= opensAt && at <= low + openAroundLowMs,
    dropM,
    lowWaterAt: new Date(low).toISOString(),
    turnAt: new Date(opensAt > at ? opensAt : opensAt + tideMs).toISOString(),
    readingPending: !readThisTide,
  };
}
