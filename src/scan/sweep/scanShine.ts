import type { Tier } from '@/contract/card';
import type { ScanFind } from './sceneAnswer';

type ShinyTier = Extract<Tier, 'RARE' | 'VERY_RARE' | 'SINGULAR'>;
type ShinyTiming = { startMs: number; inMs: number; peak: number; nameAtMs: number };

/**
 * The light effect of the frame for a card with a finish. The name appears after the glow has
 * risen.
 */
export type ScanShine =
  { kind: 'none' } | { kind: 'glint' } | { kind: 'glow'; tier: ShinyTier; timing: ShinyTiming };

const SHINY_TIMING: Record<ShinyTier, ShinyTiming> = {
  RARE: { startMs: 120, inMs: 320, peak: 0.6, nameAtMs: 700 },
  VERY_RARE: { startMs: 120, inMs: 420, peak: 0.75, nameAtMs: 1000 },
  SINGULAR: { startMs: 120, inMs: 520, peak: 0.9, nameAtMs: 1300 },
};

const isShiny = (tier: Tier): tier is ShinyTier => Object.hasOwn(SHINY_TIMING, tier);

export function scanShineOf(find: Pick<ScanFind, 'outcome' | 'finish'> | null): ScanShine {
  const finish = find?.finish;
  if (!finish || (find.outcome === 'duplicate' && !finish.upgraded)) return { kind: 'none' };
  const tier = finish.finish;
  if (isShiny(tier)) return { kind: 'glow', tier, timing: SHINY_TIMING[tier] };
  return { kind: tier === 'UNCOMMON' ? 'glint' : 'none' };
}

export function shineNameDelayMs(
  shine: ScanShine,
  reduceMotion: boolean,
  reducedMs: number,
): number {
  if (shine.kind !== 'glow') return 0;
  return reduceMotion ? reducedMs : shine.timing.nameAtMs;
}
