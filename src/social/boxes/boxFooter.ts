import type { TradeBoxEntry } from '../trades/tradesStore';
import type { GiftScreenState } from './boxState';

export type BoxAction =
  | 'open'
  | 'giveBack'
  | 'toMap'
  | 'toCard'
  | 'share'
  | 'takeBack'
  | 'retry'
  | 'next'
  /** Make another trade. */
  | 'more'
  /** Put more spares on the shelf. */
  | 'putMore';

/** One large button above two half-width ones. */
export type BoxFooterPlan = {
  primary: BoxAction;
  left: BoxAction | null;
  right: BoxAction | null;
  primaryDisabled?: boolean;
};

const only = (primary: BoxAction, rest: Partial<BoxFooterPlan> = {}): BoxFooterPlan => ({
  primary,
  left: null,
  right: null,
  ...rest,
});

const cardKey = ({ result }: GiftScreenState & { phase: 'opened' }) =>
  result.card ? 'toCard' : null;

export function giftFooterPlan(state: GiftScreenState): BoxFooterPlan {
  switch (state.phase) {
    case 'loading':
      return only('open', { primaryDisabled: true });
    case 'box':
      return only('open');
    case 'tomorrow':
      return only('toMap');
    case 'opened': {
      const { returnSuggest } = state.result;
      const right = cardKey(state);
      if (!returnSuggest) return only('toMap', { right });
      return returnSuggest.stacks.length > 0
        ? { primary: 'giveBack', left: 'toMap', right }
        : { primary: 'toMap', left: 'giveBack', right };
    }
    case 'error':
      if (state.error === 'own') {
        return {
          primary: 'share',
          left: 'takeBack',
          right: 'toMap',
          primaryDisabled: !state.ownGift,
        };
      }
      return state.error === 'offline' ? only('retry', { right: 'toMap' }) : only('toMap');
  }
}

/** If another box is waiting, the main button opens it. */
export function giftFooterWithNext(
  plan: BoxFooterPlan,
  state: GiftScreenState,
  hasNext: boolean,
): BoxFooterPlan {
  if (!hasNext || state.phase !== 'opened') return plan;
  const left = state.result.returnSuggest ? 'giveBack' : null;
  return { primary: 'next', left, right: cardKey(state) };
}

type TradeStep = 'open' | 'next' | 'more' | 'putMore' | 'toMap';

/**
 * The next step after a trade. The player who started it may trade again; the other one may offer
 * more spares.
 */
export function tradeBoxNextStep(facts: {
  opened: boolean;
  hasNext: boolean;
  role: TradeBoxEntry['role'];
  morePairs: boolean;
  canShelveMore: boolean;
}): TradeStep {
  if (!facts.opened) return 'open';
  if (facts.hasNext) return 'next';
  if (facts.role === 'initiator') return facts.morePairs ? 'more' : 'toMap';
  return facts.canShelveMore ? 'putMore' : 'toMap';
}

export function tradeFooterPlan(state: GiftScreenState, step: TradeStep): BoxFooterPlan {
  if (state.phase !== 'opened') return giftFooterPlan(state);
  const left = step === 'more' || step === 'putMore' ? 'toMap' : null;
  return { primary: step, left, right: cardKey(state) };
}
