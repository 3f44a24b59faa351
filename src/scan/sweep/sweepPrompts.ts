import { stage4PassOf } from './sweepFrame';
import { aimAt, edgeAt, msToAim, restAim, type SweepAim, type SweepMotion } from './sweepMotion';
import type { SweepState } from './sweepState';
import { passGain, SWEEP_HINT_MS, SWEEP_SKIP_MS } from './sweepTuning';

/** The highest progress before the sweep has ended. */
const almostAll = 0.999;

export const sweepAim = ({ motion, sweep }: SweepState): SweepAim =>
  sweep.fingerX === null ? restAim(motion) : aimAt(motion, sweep.fingerX);

/** The player can only wait for the response, for example after a skip. */
export const awaitsAnswer = ({ act, skipped, sweep }: SweepState): boolean =>
  act === 'sweep' && (sweep.waiting || skipped);

/**
 * The prompts to show at this time. With a screen reader, the offer to finish is there from the
 * start.
 */
export function sweepPrompts(
  state: SweepState,
  nowMs: number,
): { hint: boolean; skipOffered: boolean } {
  const { act, screenReader, idleFromMs } = state;
  if (act === 'done') return { hint: false, skipOffered: false };
  if (screenReader) return { hint: false, skipOffered: true };
  const idleMs = idleFromMs === null ? 0 : nowMs - idleFromMs;
  return { hint: idleMs >= SWEEP_HINT_MS, skipOffered: idleMs >= SWEEP_SKIP_MS };
}

/** Time until the state changes without a touch; null if only the player can change it. */
export function sweepWakeMs(state: SweepState): number | null {
  const { act, motion, idleFromMs, screenReader, sweep } = state;
  if (act === 'done') return null;
  if (sweep.fingerX !== null) {
    const aim = sweepAim(state);
    const edge = edgeAt(aim.targetX);
    return edge === null || edge === motion.lastEdge ? null : msToAim(motion, aim);
  }
  if (idleFromMs === null || screenReader) return null;
  const { hint, skipOffered } = sweepPrompts(state, motion.atMs);
  if (skipOffered) return null;
  return Math.max(0, idleFromMs + (hint ? SWEEP_SKIP_MS : SWEEP_HINT_MS) - motion.atMs);
}

/** The progress that the current stroke has earned so far, assuming a constant speed. */
function strokeGainSoFar({ dir, atMs, strokeFromMs, strokeFromX, reach }: SweepMotion): number {
  const elapsed = atMs - strokeFromMs;
  const covered = Math.abs(reach - strokeFromX);
  if (dir === null || elapsed <= 0 || covered <= 0) return 0;
  const whole = Math.max(covered, Math.abs((dir === 1 ? 1 : 0) - strokeFromX));
  return (passGain(whole, (elapsed * whole) / covered) * covered) / whole;
}

/**
 * Until the response arrives, progress stops at a limit. Returns how far the current stroke has
 * passed it. This is subtracted until the stroke ends, so that the progress does not jump.
 */
export function liveHoldOf({ sweep, motion }: SweepState): SweepState['liveHold'] {
  if (sweep.mode === 'short' || motion.dir === null || !sweep.passCount) return null;
  const limit = stage4PassOf(sweep.passCount, 'full');
  const gain = sweep.passesDone + strokeGainSoFar(motion) - limit;
  return gain > 0 ? { strokeFromMs: motion.strokeFromMs, gain } : null;
}

/** The progress including the current stroke, for everything that follows the finger. */
export function sweepLiveProgress(state: SweepState): number {
  const { act, sweep, motion, liveHold, resolvePasses, settlePasses, answer } = state;
  const { progress, passesDone, passCount } = sweep;
  if (act === 'done' || progress >= 1) return progress;
  const isHeld = liveHold && motion.dir !== null && motion.strokeFromMs === liveHold.strokeFromMs;
  const extra = Math.max(0, strokeGainSoFar(motion) - (isHeld ? liveHold.gain : 0));
  const atMost = (share: number) => Math.min(almostAll, Math.max(progress, share));

  if (sweep.mode === 'short') {
    if (!resolvePasses || resolvePasses <= 0) return progress;
    const resolved = Math.max(0, passesDone - settlePasses) + extra;
    return atMost(Math.min(resolvePasses, resolved) / resolvePasses);
  }
  if (!passCount || passCount <= 0) return progress;
  const limit = answer ? passCount : stage4PassOf(passCount, 'full');
  return atMost(Math.min(limit, passesDone + extra) / passCount);
}
