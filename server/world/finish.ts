import type { Tier } from '../../src/contract/card.ts';
import type { Random } from './chance.ts';

export const tiers: readonly Tier[] = ['COMMON', 'UNCOMMON', 'RARE', 'VERY_RARE', 'SINGULAR'];
export const tierRank = (tier: Tier): number => tiers.indexOf(tier);

/** Each finish appears about once in this many finds. */
export const finishOdds: Record<Tier, number> = {
  COMMON: 1,
  UNCOMMON: 5,
  RARE: 20,
  VERY_RARE: 100,
  SINGULAR: 500,
};

/** `least` is the minimum finish that this scan guarantees. */
export function randomFinish(chance: Random, least: Tier = 'COMMON'): Tier {
  const roll = chance();
  const drawn = [...tiers].reverse().find((tier) => roll < 1 / finishOdds[tier]) ?? 'COMMON';
  return tierRank(drawn) < tierRank(least) ? least : drawn;
}
