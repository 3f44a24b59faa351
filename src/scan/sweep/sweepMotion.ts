import { clamp01 } from '@/foundation/clamp01';
import {
  passGain,
  SWEEP_EDGE_BAND,
  SWEEP_EDGE_DWELL_MS,
  SWEEP_PASS_TRAVEL,
  SWEEP_TURN_SLACK,
} from './sweepTuning';

/** The left or the right edge of the pad. */
type Edge = 0 | 1;

export type SweepMotion = {
  /** Position of the probe. */
  x: number;
  /** The edge at which the last whole pass ended. */
  lastEdge: Edge | null;
  atMs: number;
  /** The probe stays at the edge until this time. */
  dwellUntilMs: number;
  /** Direction of the current stroke; null if there is none. */
  dir: 1 | -1 | null;
  reach: number;
  /** Earned progress that is not a whole pass yet. */
  travel: number;
  strokeFromMs: number;
  strokeFromX: number;
};

/** The target of the probe. `hand` is false if no finger leads it. */
export type SweepAim = { targetX: number; hand: boolean };

type MotionStep = { motion: SweepMotion; passes: 0 | 1; gain: number };

const nearlyNothing = 1e-9;

/** Position of the probe before the first touch. */
export const homeX = 0.5;

export const createMotion = (atMs: number): SweepMotion => ({
  x: homeX,
  lastEdge: null,
  atMs,
  dwellUntilMs: atMs,
  dir: null,
  reach: homeX,
  travel: 0,
  strokeFromMs: atMs,
  strokeFromX: homeX,
});

export const restAim = ({ x }: SweepMotion): SweepAim => ({ targetX: x, hand: false });

export const aimAt = (motion: SweepMotion, fingerX: number): SweepAim =>
  effectiveAim(motion, { targetX: fingerX, hand: true });

export const effectiveAim = (_motion: SweepMotion, { targetX, hand }: SweepAim): SweepAim => ({
  targetX: clamp01(targetX),
  hand,
});

/** Discards the current stroke when the finger is lifted. It earns nothing. */
export const releaseCommit = (motion: SweepMotion): SweepMotion =>
  motion.dir === null ? motion : { ...motion, dir: null };

/**
 * Calculates the motion at `nowMs`. A stroke earns progress when it turns, but completes at most
 * one pass: the rest counts at the next turns.
 */
export function advanceSweep(motion: SweepMotion, nowMs: number, aim: SweepAim): MotionStep {
  const target = aim.hand ? clamp01(aim.targetX) : motion.x;
  const next = { ...motion, atMs: nowMs, x: nowMs > motion.atMs ? target : motion.x };
  if (!aim.hand) return { motion: next, passes: 0, gain: 0 };

  if (motion.dir === null) {
    if (Math.abs(target - motion.x) > nearlyNothing) beginStroke(next, motion.x, target, nowMs);
    return { motion: next, passes: 0, gain: 0 };
  }
  const ahead = (target - motion.reach) * motion.dir;
  if (ahead > 0) next.reach = target;
  if (ahead >= -SWEEP_TURN_SLACK) return { motion: next, passes: 0, gain: 0 };

  const strokeMs = Math.max(0, nowMs - motion.strokeFromMs);
  const gain = passGain(Math.abs(motion.reach - motion.strokeFromX), strokeMs);
  next.travel += gain;
  const whole = next.travel >= SWEEP_PASS_TRAVEL;
  if (whole) {
    next.travel -= SWEEP_PASS_TRAVEL;
    next.lastEdge = motion.dir === 1 ? 1 : 0;
    next.dwellUntilMs = Math.max(motion.dwellUntilMs, nowMs + SWEEP_EDGE_DWELL_MS);
  }
  beginStroke(next, motion.x, target, nowMs);
  return { motion: next, passes: whole ? 1 : 0, gain };
}

function beginStroke(motion: SweepMotion, fromX: number, target: number, nowMs: number): void {
  motion.dir = target > fromX ? 1 : -1;
  motion.reach = target;
  motion.strokeFromMs = nowMs;
  motion.strokeFromX = fromX;
}

export function edgeAt(x: number): Edge | null {
  if (x <= SWEEP_EDGE_BAND) return 0;
  return x >= 1 - SWEEP_EDGE_BAND ? 1 : null;
}

/** How long the probe still stays before it moves to its target; null if it is already there. */
export function msToAim(motion: SweepMotion, { targetX }: SweepAim): number | null {
  if (Math.abs(clamp01(targetX) - motion.x) < nearlyNothing) return null;
  return Math.max(0, motion.dwellUntilMs - motion.atMs);
}

export const sweepXAt = ([motion, aim]: [SweepMotion, SweepAim], nowMs: number): number =>
  advanceSweep(motion, nowMs, aim).motion.x;
