import type { SoftAskOffer } from '@/contract/guidance';

/** What the server suggests asking the player for. */
export type SoftAsk =
  { kind: 'notifications'; trigger: null } | { kind: 'signin'; trigger: string };

export type SoftAskState = {
  /** Waits for a quiet moment over the map. */
  queued: SoftAsk | null;
  /** On screen, or about to be. */
  current: SoftAsk | null;
};

const rank: Record<SoftAsk['kind'], number> = { notifications: 0, signin: 1 };

export const askOf = (offer: SoftAskOffer): SoftAsk =>
  offer.kind === 'signin' ? offer : { kind: offer.kind, trigger: null };

/** While one is shown no other is taken; a waiting one gives way only to a more important one. */
export function withOffer(state: SoftAskState, ask: SoftAsk): SoftAskState {
  const { queued, current } = state;
  if (current || (queued && rank[queued.kind] <= rank[ask.kind])) return state;
  return { ...state, queued: ask };
}
