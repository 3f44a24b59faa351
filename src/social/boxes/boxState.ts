import type { GiftOpenAnswer, GiftPreviewAnswer, SentGift } from '@/contract/gifts';
import type { TradeBox } from '@/contract/trades';
import { type BoxErrorKind, type GiftErrorKind, previewStateError } from '../gifts/giftErrors';
import type { TradeBoxEntry } from '../trades/tradesStore';

export type GiftScreenState =
  | { phase: 'loading' }
  | { phase: 'box'; preview: GiftPreviewAnswer; opening: boolean }
  /** The server stores the gift until another day. */
  | { phase: 'tomorrow'; preview: GiftPreviewAnswer }
  | { phase: 'opened'; preview: GiftPreviewAnswer; result: GiftOpenAnswer }
  | {
      phase: 'error';
      error: BoxErrorKind;
      preview: GiftPreviewAnswer | null;
      /** The player's own gift, which is meant for a friend. */
      ownGift: SentGift | null;
    };

type GiftFacts = {
  /** The URL contains a gift. */
  named: boolean;
  answer: GiftOpenAnswer | undefined;
  openError: GiftErrorKind | null;
  opening: boolean;
  preview: GiftPreviewAnswer | undefined;
  previewError: GiftErrorKind | null;
  /** The request takes so long that the screen has to show it. */
  slow: boolean;
  /** The player has opened this gift before, but has not seen its contents. */
  asked: boolean;
  /** True if a gift stored for the player can be opened; null while loading. */
  readyNow: boolean | null;
  /** Undefined until the player's gifts have loaded; null if the gift is no longer waiting. */
  ownGift: SentGift | null | undefined;
};

export function giftBoxState(facts: GiftFacts): GiftScreenState {
  const { answer, preview, slow, opening } = facts;
  const failed = (
    error: BoxErrorKind,
    seen: GiftPreviewAnswer | null,
    ownGift: SentGift | null = null,
  ) => ({ phase: 'error', error, preview: seen, ownGift }) as const;

  if (!facts.named) return failed('notFound', null);
  if (answer) {
    return answer.state === 'opened'
      ? { phase: 'opened', preview: answer.gift, result: answer }
      : { phase: 'tomorrow', preview: answer.gift };
  }
  if (facts.openError) return failed(facts.openError, preview ?? null);
  if (opening && slow) return failed('offline', preview ?? null);
  if (!preview) {
    const error = facts.previewError ?? (slow ? 'offline' : null);
    return error ? failed(error, null) : { phase: 'loading' };
  }
  if (preview.state === 'waiting' || (preview.state === 'openedByYou' && facts.asked)) {
    return { phase: 'box', preview, opening };
  }
  if (preview.state === 'openedByYou') return { phase: 'loading' };
  if (preview.state === 'boundToYou') {
    if (facts.readyNow === null) return slow ? failed('offline', preview) : { phase: 'loading' };
    return facts.readyNow ? { phase: 'box', preview, opening } : { phase: 'tomorrow', preview };
  }
  const error = previewStateError(preview.state) ?? 'gone';
  if (error !== 'own') return failed(error, preview);
  return facts.ownGift === null
    ? failed('ownOpened', preview)
    : failed('own', preview, facts.ownGift);
}

/** The trade is already complete: opening the box only reveals its contents. */
export function tradeBoxScreenState(
  box: TradeBox | null,
  opened: boolean,
  slow: boolean,
): GiftScreenState {
  if (!box) {
    return slow
      ? { phase: 'error', error: 'offline', preview: null, ownGift: null }
      : { phase: 'loading' };
  }
  const { id, genus, from, origin, outcome, album, card } = box;
  const preview: GiftPreviewAnswer = {
    id,
    code: null,
    way: 'inGame',
    state: 'waiting',
    genus,
    from,
  };
  if (!opened) return { phase: 'box', preview, opening: false };
  const result: GiftOpenAnswer = {
    state: 'opened',
    replayed: false,
    gift: preview,
    origin,
    outcome,
    album,
    card: card && { ...card, previousFinish: null },
    study: null,
    returnSuggest: null,
  };
  return { phase: 'opened', preview, result };
}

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

const cardAction = ({ result }: GiftScreenState & { phase: 'opened' }) =>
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
      const right = cardAction(state);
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
  return { primary: 'next', left, right: cardAction(state) };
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
  return { primary: step, left, right: cardAction(state) };
}
