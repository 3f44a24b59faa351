import type { MeAnswer } from '@/contract/account';

/** Boxes wait for the player's own first find. */
export const hasFirstCard = (me: MeAnswer | null | undefined): boolean =>
  (me?.progress.collection.totals.cards ?? 0) > 0;
