import type { SoftAskOffer } from '@/contract/guidance';

/** A permission or sign-in that the server suggests asking the player for. */
export type SoftAsk =
  { kind: 'notifications'; trigger: null } | { kind: 'signin'; trigger: string };

export type SoftAskState = {
  /** Shown as soon as nothing else covers the map. */
  queued: SoftAsk | null;
  /** Visible, or about to be. */
  current: SoftAsk | null;
};

const rank: Record<SoftAsk['kind'], number> = { notifications: 0, signin: 1 };

export const askOf = (offer: SoftAskOffer): SoftAsk =>
  offer.kind === 'signin' ? offer : { kind: offer.kind, trigger: null };

/**
 * While an ask is visible, others are ignored. A queued ask is replaced only by a more important
 * one.
 */
export function withOffer(state: SoftAskState, ask: SoftAsk): SoftAskState {
  const { queued, current } = state;
  if (current || (queued && rank[queued.kind] <= rank[ask.kind])) return state;
  return { ...state, queued: ask };
}
