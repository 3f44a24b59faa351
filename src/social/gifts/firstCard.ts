import type { MeAnswer } from '@/contract/account';

/** Boxes wait for the player's own first find. Where no count is told, the server decides. */
export const hasFirstCard = (me: MeAnswer | null | undefined): boolean =>
  me ? me.progress.collection.totals.cards !== 0 : false;
