import type { GiftSample, GiftStackAnswer, ShelveState } from '@/contract/gifts';
import type { Translate } from '@/i18n/translate';
import type { GiftCreateErrorKind } from '../gifts/giftErrors';
import { giftSheetLimit, giftSheetSlotLine } from '../gifts/giftWording';
import {
  type ShelveKeyState,
  shelveKeyActive,
  shelveKeyState,
  shelveSlotKey,
} from '../trades/shelfRules';
import { type TradeFailure, tradeErrorTextKey } from '../trades/tradeFailure';

/** The friend who receives the gift. The name may still be unknown. */
export type GiftFriend = { id: string; name: string | null };

type GivingFacts = {
  /** Null until loaded. */
  stack: GiftStackAnswer | null;
  spare: GiftSample | null;
  friend: GiftFriend | null;
  /** The main button puts the spare on the shelf. */
  trade: boolean;
  /** The shelf's state, as the caller has it. */
  shelve: ShelveState | null;
  giftFailure: GiftCreateErrorKind | null;
  shelfFailure: TradeFailure | null;
  ownName: string | null;
};

type GivingView = {
  /** The friends with a button of their own; null until loaded. */
  chips: GiftStackAnswer['friends'] | null;
  canGive: boolean;
  canShelve: boolean;
  shelveState: ShelveKeyState | null;
  /** There is a shelf button beside the main one. */
  hasShelfKey: boolean;
  /** Explains the main button, or why it is disabled. */
  slot: { text: string; strong: boolean };
};

const mostChips = 3;

export function givingView(t: Translate, facts: GivingFacts): GivingView {
  const { stack, spare, friend, trade, giftFailure, ownName } = facts;
  const chips = stack?.friends.slice(0, mostChips) ?? null;
  const limit = giftSheetLimit(stack?.limits, giftFailure);
  const shelveState = shelveKeyState(stack ? stack.shelve : facts.shelve);
  const hasShelfKey = !trade && !friend && shelveState !== 'none';
  const line = giftSheetSlotLine({
    failure: giftFailure,
    limit,
    friend: friend !== null,
    hasOwnName: ownName !== null,
  });
  const shelfText = trade || hasShelfKey ? shelfWords(t, shelveState, facts.shelfFailure) : null;
  const isStrong = line?.strong === true;
  return {
    chips,
    canGive: spare !== null && limit === null,
    canShelve: spare !== null && shelveKeyActive(shelveState),
    shelveState,
    hasShelfKey,
    slot: {
      text:
        (!isStrong && shelfText) || lineWords(t, line?.key, friendName(t, friend, chips), ownName),
      strong: isStrong || shelfText !== null,
    },
  };
}

function shelfWords(t: Translate, state: ShelveKeyState | null, failure: TradeFailure | null) {
  const key = failure && failure.kind !== 'guest' ? tradeErrorTextKey(failure, 'shelf') : null;
  const text = key ?? shelveSlotKey(state);
  return text && t(text);
}

/** Null while the friends are still loading and the name is missing. */
function friendName(t: Translate, friend: GiftFriend | null, chips: GivingView['chips']) {
  if (!friend) return null;
  const known = friend.name || chips?.find(({ id }) => id === friend.id)?.name;
  return known || (chips && t('gifts.nameFallback'));
}

type LineKey = NonNullable<ReturnType<typeof giftSheetSlotLine>>['key'];

function lineWords(
  t: Translate,
  key: LineKey | undefined,
  friend: string | null,
  own: string | null,
): string {
  switch (key) {
    case undefined:
      return '';
    case 'offline':
      return t('gifts.pending.offline');
    case 'friendWaits':
      return friend ? t('gifts.sheet.friendWaits', { name: friend }) : '';
    case 'friendSees':
      return t('gifts.sheet.friendSees', { name: own ?? '' });
    default:
      return t(`gifts.sheet.${key}`);
  }
}
