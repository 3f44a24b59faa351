import type { SweepState } from './sweepState';

/** In passes. A smaller gain comes from a trembling finger. */
const worthwhileGain = 0.1;

/**
 * Tracks whether the player's strokes make progress. If not, the scene shows a hint and offers to
 * finish automatically.
 */
type SweepEffort = {
  /** Time of the last stroke that made progress. */
  earnedMs: number;
  /** The player has lifted the finger without making progress. */
  needsHint: boolean;
  /** Where the finger touched down; null after the first turn. */
  touchedX: number | null;
  earnedByTouch: boolean;
};

export const createEffort = (nowMs: number): SweepEffort => ({
  earnedMs: nowMs,
  needsHint: false,
  touchedX: null,
  earnedByTouch: false,
});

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
 * The fraction of a stroke that the finger made itself. The rest is the probe's jump to the finger
 * at touchdown, which also counts as part of the stroke.
 */
function ownShare({ reach, strokeFromX }: SweepState['motion'], touchedX: number | null): number {
  const whole = Math.abs(reach - strokeFromX);
  return touchedX === null || whole === 0 ? 1 : Math.min(1, Math.abs(reach - touchedX) / whole);
}
