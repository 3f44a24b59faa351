import type { MeAnswer } from '@/contract/account';

/**
 * Number of the player's creatures. Falls back to the number of all cards, for servers that do not
 * count creatures.
 */
export function creaturesFound(me: MeAnswer | null | undefined): number | null {
  const totals = me?.progress.collection.totals;
  return totals?.creatures ?? totals?.cards ?? null;
}
