import { SWEEP_FAST_QUALITY } from './sweepTuning';

const leastWeight = 0.35;

/**
 * Strength of the trail. A fast stroke leaves a short, broken trail, and a steady one a long trail.
 */
export function trailWeight(quality: number): number {
  const steady = (quality - SWEEP_FAST_QUALITY) / (1 - SWEEP_FAST_QUALITY);
  return leastWeight + (1 - leastWeight) * Math.min(1, Math.max(0, steady)) ** 0.45;
}
