import { useEffect, useState } from 'react';
import type { Animated } from 'react-native';
import type { StoreApi } from 'zustand';
import { hapticSweepPass, hapticSweepTick } from '@/foundation/haptics';
import {
  setSweepNoiseLevel,
  soundSweepTone,
  startSweepNoise,
  stopSweepNoise,
} from '@/foundation/sounds';
import { monotonicNow } from '@/platform/clock/clock';
import { createTrackedValue } from '@/platform/follow/createTrackedValue';
import { sweepCombTicks } from '@/tokens/sweep';
import { sweepAim } from './sweepPrompts';
import type { SweepState } from './sweepState';
import { passCountFor, passQuality, passToneRate, SWEEP_FAST_QUALITY } from './sweepTuning';

const combStep = 1 / sweepCombTicks;
const combGapMs = 24;
/** Before the response, the tones of a short sweep rise as slowly as at a rich site. */
const fullLadder = passCountFor(1);

type SweepDrive = {
  /** Position of the probe, as a fraction of the pad's width. */
  sweepX: Animated.Value;
  /** Strength of the probe's trail. Negative if it goes to the left. */
  trail: Animated.Value;
};

/**
 * Updates the probe, the sounds and the haptics synchronously with each touch, without a re-render.
 */
export function useSweepDrive(
  sweep: StoreApi<SweepState>,
  noise: number,
  done: boolean,
): SweepDrive {
  const [drive] = useState(() => ({
    sweepX: createTrackedValue(sweep.getState().motion.x),
    trail: createTrackedValue(trailWeight(0)),
  }));

  useEffect(() => {
    const probe = probeFollower(drive.sweepX);
    const feel = passFeel();
    const comb = combFeel();
    const end = sweep.subscribe((state, before) => {
      probe.follow(state);
      feel(state, before);
      comb(state, monotonicNow());
      const { dir, strokeFromMs, atMs } = state.motion;
      if (dir !== null) drive.trail.setValue(dir * trailWeight(passQuality(atMs - strokeFromMs)));
    });
    return () => {
      end();
      probe.stop();
    };
  }, [sweep, drive]);

  useEffect(() => {
    startSweepNoise(1);
    return stopSweepNoise;
  }, []);
  useEffect(() => setSweepNoiseLevel(done ? 0 : noise), [noise, done]);

  return drive;
}

/** Moves the probe to the finger, except for its short stop after a pass. */
function probeFollower(sweepX: Animated.Value) {
  let target: number | null = null;
  let rest: ReturnType<typeof setTimeout> | undefined;
  return {
    stop: () => clearTimeout(rest),
    follow: (state: SweepState) => {
      if (state.act === 'done') {
        clearTimeout(rest);
        return;
      }
      const aimed = sweepAim(state).targetX;
      if (aimed === target) return;
      target = aimed;
      clearTimeout(rest);
      const restMs = state.motion.dwellUntilMs - monotonicNow();
      if (restMs > 0) rest = setTimeout(() => sweepX.setValue(aimed), restMs);
      else sweepX.setValue(aimed);
    },
  };
}

/**
 * Plays a tone and a haptic effect for each pass. The tone rises with each pass, and a steady
 * stroke gives a longer one.
 */
function passFeel() {
  let doneAtLastPass = 0;
  let lastRate = 0;
  return (state: SweepState, before: SweepState) => {
    const { passesMade, passesDone, passCount } = state.sweep;
    if (passesMade <= before.sweep.passesMade) return;
    if (passesDone < doneAtLastPass) lastRate = 0;
    doneAtLastPass = passesDone;
    const quality = passQuality(state.motion.atMs - before.motion.strokeFromMs);
    lastRate = Math.max(
      lastRate,
      passToneRate(Math.max(0, passesDone - 1), passCount ?? fullLadder),
    );
    soundSweepTone(lastRate, quality);
    hapticSweepPass(quality);
  };
}

/** Plays one haptic tick for each mark of the comb, but drops ticks that follow too quickly. */
function combFeel() {
  let lastX: number | null = null;
  let travel = 0;
  let tickedMs = Number.NEGATIVE_INFINITY;
  return ({ act, sweep: { fingerX } }: SweepState, nowMs: number) => {
    if (act === 'done' || fingerX === null) {
      lastX = null;
      travel = 0;
      return;
    }
    travel += lastX === null ? 0 : Math.abs(fingerX - lastX);
    lastX = fingerX;
    if (travel < combStep) return;
    travel = Math.min(travel - combStep, combStep);
    if (nowMs - tickedMs < combGapMs) return;
    tickedMs = nowMs;
    hapticSweepTick();
  };
}

const leastWeight = 0.35;

/**
 * Strength of the trail. A fast stroke leaves a short, broken trail, and a steady one a long trail.
 */
function trailWeight(quality: number): number {
  const steady = (quality - SWEEP_FAST_QUALITY) / (1 - SWEEP_FAST_QUALITY);
  return leastWeight + (1 - leastWeight) * Math.min(1, Math.max(0, steady)) ** 0.45;
}
