import type { MeAnswer } from '@/contract/account';

/** Boxes open only after the player's first find. If the count is missing, the server decides. */
export const hasFirstCard = (me: MeAnswer | null | undefined): boolean =>
  me ? me.progress.collection.totals.cards !== 0 : false;
