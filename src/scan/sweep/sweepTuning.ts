import type { Tier } from '@/contract/card';
import { clamp01 } from '@/foundation/clamp01';

// Positions are shares of the pad's width, times milliseconds, gain is counted in passes.

export const SWEEP_FULL_GAIN_MS = 1000;
export const SWEEP_HALF_GAIN_MS = 400;
export const SWEEP_FAST_QUALITY = 0.75;
export const SWEEP_COMFORT_PASS_MS = 1200;
/** Without a finger on the pad, the sweep says what to do, and later offers to finish by itself. */
export const SWEEP_HINT_MS = 3000;
export const SWEEP_SKIP_MS = 8000;
export const SWEEP_EDGE_BAND = 0.08;
export const SWEEP_PASS_TRAVEL = 1;
/** A trembling finger ends no stroke: it has to come back this far. */
export const SWEEP_TURN_SLACK = 0.04;
/** How long the probe rests where a pass has counted. */
export const SWEEP_EDGE_DWELL_MS = 60;

export const RICH_POOL_TOTAL = 6;
export const RICHNESS_PLAIN_AT = 1 / 6;
export const RICHNESS_RICH_AT = 1;
export const PASSES_POOR = 3;
export const PASSES_PLAIN = 3;
export const PASSES_RICH = 4;

export const STAGE_ROCK_AT = 0.25;
export const STAGE_ENVIRONMENT_AT = 0.5;
export const SILHOUETTE_AT = 0.75;

// A layer that the player has swept before runs short: its ground stands at once.
export const SHORT_SWEEP_MAX_PASSES = 3;
export const SHORT_RESOLVE_MIN_PASSES = 1;
export const RESOLVE_PASSES: Record<Tier, number> = {
  COMMON: 7,
  UNCOMMON: 8,
  RARE: 9,
  VERY_RARE: 10,
  SINGULAR: 10,
};
export const SILHOUETTE_STEPS = 5;
export const SETTLE_DECAY = 0.62;

/** A bright scan takes its time. */
export const FIFTH_REVEAL_EXTRA_MS = 500;
export const FIFTH_AUTO_RUN_MS = 800;

const usualPassMs = 1260;

/** A hasty stroke reads the ground less well. */
export function passQuality(strokeMs: number): number {
  if (!Number.isFinite(strokeMs) || strokeMs <= SWEEP_HALF_GAIN_MS) return SWEEP_FAST_QUALITY;
  if (strokeMs >= SWEEP_FULL_GAIN_MS) return 1;
  const share = (strokeMs - SWEEP_HALF_GAIN_MS) / (SWEEP_FULL_GAIN_MS - SWEEP_HALF_GAIN_MS);
  return SWEEP_FAST_QUALITY + (1 - SWEEP_FAST_QUALITY) * share;
}

/** What a stroke earns, from the share of the pad that it crossed and the time that it took. */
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

/** The passes that bring the find out, after those made while its answer was on the way. */
export const shortResolvePassesFor = (rarity: string, settlePasses: number): number =>
  Math.min(
    resolvePassesFor(rarity),
    Math.max(SHORT_RESOLVE_MIN_PASSES, SHORT_SWEEP_MAX_PASSES - Math.max(0, settlePasses)),
  );

/** The tone climbs one octave from the first pass to the last. */
export function passToneRate(index: number, passes: number): number {
  if (passes <= 1) return 2;
  return 2 ** (Math.min(Math.max(0, index), passes - 1) / (passes - 1));
}

export const sweepFloorMs = (passes: number): number => Math.round(passes * usualPassMs);
