import type { MeAnswer } from '@/contract/account';

/** How many creatures the player has. A server that does not count them apart tells all cards. */
export function creaturesFound(me: MeAnswer | null | undefined): number | null {
  const totals = me?.progress.collection.totals;
  return totals?.creatures ?? totals?.cards ?? null;
}
