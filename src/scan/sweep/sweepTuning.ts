import type { Tier } from '@/contract/card';
import { clamp01 } from '@/foundation/clamp01';

// Positions are fractions of the pad's width, times are in milliseconds, and gain is in passes.

const SWEEP_FULL_GAIN_MS = 1000;
const SWEEP_HALF_GAIN_MS = 400;
export const SWEEP_FAST_QUALITY = 0.75;
export const SWEEP_COMFORT_PASS_MS = 1200;
/**
 * Time without a finger on the pad until the hint appears, and then the offer to finish
 * automatically.
 */
export const SWEEP_HINT_MS = 3000;
export const SWEEP_SKIP_MS = 8000;
export const SWEEP_EDGE_BAND = 0.08;
export const SWEEP_PASS_TRAVEL = 1;
/** How far a finger must move back to end a stroke. Ignores trembling. */
export const SWEEP_TURN_SLACK = 0.04;
/** How long the probe stays at the edge after a pass. */
export const SWEEP_EDGE_DWELL_MS = 60;

export const RICH_POOL_TOTAL = 6;
const RICHNESS_PLAIN_AT = 1 / 6;
const RICHNESS_RICH_AT = 1;
const PASSES_POOR = 3;
const PASSES_PLAIN = 3;
const PASSES_RICH = 4;

export const STAGE_ROCK_AT = 0.25;
export const STAGE_ENVIRONMENT_AT = 0.5;
export const SILHOUETTE_AT = 0.75;

// A layer that the player has swept before needs fewer passes, and its ground appears at once.
const SHORT_SWEEP_MAX_PASSES = 3;
const SHORT_RESOLVE_MIN_PASSES = 1;
const RESOLVE_PASSES: Record<Tier, number> = {
  COMMON: 7,
  UNCOMMON: 8,
  RARE: 9,
  VERY_RARE: 10,
  SINGULAR: 10,
};
export const SILHOUETTE_STEPS = 5;
export const SETTLE_DECAY = 0.62;

/** A fifth scan takes longer. */
export const FIFTH_REVEAL_EXTRA_MS = 500;
export const FIFTH_AUTO_RUN_MS = 800;

const usualPassMs = 1260;

/** A fast stroke has a lower quality. */
export function passQuality(strokeMs: number): number {
  if (!Number.isFinite(strokeMs) || strokeMs <= SWEEP_HALF_GAIN_MS) return SWEEP_FAST_QUALITY;
  if (strokeMs >= SWEEP_FULL_GAIN_MS) return 1;
  const share = (strokeMs - SWEEP_HALF_GAIN_MS) / (SWEEP_FULL_GAIN_MS - SWEEP_HALF_GAIN_MS);
  return SWEEP_FAST_QUALITY + (1 - SWEEP_FAST_QUALITY) * share;
}

/** Progress of a stroke, from the fraction of the pad that it crossed and its duration. */
export function passGain(travel: number, strokeMs: number): number {
  const ms = Number.isFinite(strokeMs) ? Math.max(0, strokeMs) : 0;
  return clamp01(travel) * (ms / SWEEP_FULL_GAIN_MS) * passQuality(strokeMs);
}

export function passCountFor(richness: number): number {
  if (richness >= RICHNESS_RICH_AT) return PASSES_RICH;
  return richness >= RICHNESS_PLAIN_AT ? PASSES_PLAIN : PASSES_POOR;
}

export const resolvePassesFor = (rarity: string): number =>
  Object.hasOwn(RESOLVE_PASSES, rarity) ? RESOLVE_PASSES[rarity as Tier] : RESOLVE_PASSES.COMMON;

/**
 * The number of passes that reveal the find, fewer if the player has made some before the response.
 */
export const shortResolvePassesFor = (rarity: string, settlePasses: number): number =>
  Math.min(
    resolvePassesFor(rarity),
    Math.max(SHORT_RESOLVE_MIN_PASSES, SHORT_SWEEP_MAX_PASSES - Math.max(0, settlePasses)),
  );

/** The tone rises by one octave from the first pass to the last. */
export function passToneRate(index: number, passes: number): number {
  if (passes <= 1) return 2;
  return 2 ** (Math.min(Math.max(0, index), passes - 1) / (passes - 1));
}

export const sweepFloorMs = (passes: number): number => Math.round(passes * usualPassMs);
