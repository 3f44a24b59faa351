import { SWEEP_FAST_QUALITY } from './sweepTuning';

const leastWeight = 0.35;

/** A hasty stroke leaves a short, broken trail; a steady one a long one. */
export function trailWeight(quality: number): number {
  const steady = (quality - SWEEP_FAST_QUALITY) / (1 - SWEEP_FAST_QUALITY);
  return leastWeight + (1 - leastWeight) * Math.min(1, Math.max(0, steady)) ** 0.45;
}
