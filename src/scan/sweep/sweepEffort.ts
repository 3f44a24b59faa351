import type { SweepState } from './sweepState';

/** In passes. Less than that is a finger's trembling, not a stroke. */
const worthwhileGain = 0.1;

/** Whether the player's strokes lead anywhere. Whoever earns nothing is told how it is done, and helped. */
type SweepEffort = {
  /** When a stroke earned something, the last time. */
  earnedMs: number;
  /** The finger was lifted without having earned anything. */
  needsHint: boolean;
  /** Where the finger touched; null once its first stroke has turned. */
  touchedX: number | null;
  earnedByTouch: boolean;
};

export const createEffort = (nowMs: number): SweepEffort => ({
  earnedMs: nowMs,
  needsHint: false,
  touchedX: null,
  earnedByTouch: false,
});

/** Brings the effort in line with a step of the sweep. */
export function effortAfter(
  effort: SweepEffort,
  before: SweepState,
  state: SweepState,
  nowMs: number,
): SweepEffort {
  const next = { ...effort };
  const gain = state.sweep.passesDone - before.sweep.passesDone;
  const own = gain * ownShare(before.motion, effort.touchedX);
  if (gain > 0) next.touchedX = null;
  if (own >= worthwhileGain || state.resweeps !== before.resweeps) {
    next.earnedMs = nowMs;
    next.earnedByTouch = true;
    next.needsHint = false;
  }
  const [from, to] = [before.sweep.fingerX, state.sweep.fingerX];
  if (from === null && to !== null) {
    next.touchedX = to;
    next.earnedByTouch = false;
  }
  if (from !== null && to === null) next.needsHint = !next.earnedByTouch;
  return next;
}

/**
 * The probe's way to a finger that touches counts as a stroke too, and earns the more, the longer the finger
 * rests there. What the finger has gone itself is only the rest of that stroke.
 */
function ownShare({ reach, strokeFromX }: SweepState['motion'], touchedX: number | null): number {
  const whole = Math.abs(reach - strokeFromX);
  return touchedX === null || whole === 0 ? 1 : Math.min(1, Math.abs(reach - touchedX) / whole);
}
