import { fieldsOf } from '@/contract/fieldsOf';
import type { GiftPreviewAnswer, GiftState } from '@/contract/gifts';
import { isKnown } from '@/contract/newWord';

/** Why a box cannot be opened. "soon": gifts are switched off. "offline": no answer that says more. */
export type GiftErrorKind =
  'taken' | 'gone' | 'own' | 'sameDevice' | 'notFound' | 'soon' | 'offline';

/** On its own screen a gift of the player's own tells more: whether it still waits for a friend. */
export type BoxErrorKind = GiftErrorKind | 'ownOpened';

/** What the server's code says; without one that is known, 404 is a feature that is switched off. */
function kindOf<Kind extends string>(
  error: unknown,
  kinds: Readonly<Record<string, Kind>>,
): Kind | 'soon' | 'offline' {
  const { status, code } = fieldsOf(error);
  if (typeof status !== 'number') return 'offline';
  return kinds[String(code)] ?? (status === 404 ? 'soon' : 'offline');
}

export const classifyGiftError = (error: unknown): GiftErrorKind =>
  kindOf(error, {
    GIFT_TAKEN: 'taken',
    GIFT_GONE: 'gone',
    GIFT_OWN: 'own',
    GIFT_SAME_DEVICE: 'sameDevice',
    GIFT_NOT_FOUND: 'notFound',
    BAD_PARAMS: 'notFound',
    GIFTS_DISABLED: 'soon',
  });

/** The gift can never be opened. */
export const isFinalGiftError = (kind: BoxErrorKind): boolean =>
  kind !== 'soon' && kind !== 'offline';

const stateErrors: Record<GiftState, GiftErrorKind | null> = {
  waiting: null,
  boundToYou: null,
  openedByYou: null,
  own: 'own',
  samePhone: 'sameDevice',
  taken: 'taken',
  gone: 'gone',
};

/** Null where the box can be opened, and for what this version does not know: that says nothing final. */
export const previewStateError = (state: GiftPreviewAnswer['state']): GiftErrorKind | null =>
  isKnown(state, stateErrors) ? stateErrors[state] : null;

/** Why a spare could not be given. */
export type GiftCreateErrorKind =
  'pendingLimit' | 'dailyLimit' | 'notGiftable' | 'login' | 'notFriend' | 'soon' | 'offline';

export const classifyGiftCreateError = (error: unknown): GiftCreateErrorKind =>
  kindOf(error, {
    GIFT_PENDING_LIMIT: 'pendingLimit',
    GIFT_DAILY_LIMIT: 'dailyLimit',
    SAMPLE_NOT_GIFTABLE: 'notGiftable',
    SAMPLE_NOT_FOUND: 'notGiftable',
    LOGIN_REQUIRED: 'login',
    GIFT_NOT_FRIEND: 'notFriend',
    GIFTS_DISABLED: 'soon',
  });

export const classifyFriendError = (error: unknown): 'notFound' | 'soon' | 'offline' =>
  kindOf(error, { FRIEND_NOT_FOUND: 'notFound', GIFTS_DISABLED: 'soon' });

export const classifyGiftRevokeError = (error: unknown): 'alreadyOpened' | 'offline' =>
  fieldsOf(error).code === 'GIFT_ALREADY_OPENED' ? 'alreadyOpened' : 'offline';
