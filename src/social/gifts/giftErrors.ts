import { asObject } from '@/contract/asObject';
import type { GiftPreviewAnswer, GiftState } from '@/contract/gifts';
import { isKnownCode } from '@/contract/unknownCode';

/** Why a box cannot be opened. "soon": gifts are disabled. "offline": no more specific response. */
export type GiftErrorKind =
  'taken' | 'gone' | 'own' | 'sameDevice' | 'notFound' | 'soon' | 'offline';

/** The screen of the player's own gift also shows whether a friend has opened it. */
export type BoxErrorKind = GiftErrorKind | 'ownOpened';

/** Maps the server's error code. A 404 without a known code means that the feature is disabled. */
function kindOf<Kind extends string>(
  error: unknown,
  kinds: Readonly<Record<string, Kind>>,
): Kind | 'soon' | 'offline' {
  const { status, code } = asObject(error);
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

/**
 * Null if the box can be opened, or if this app version does not know the state: that is not final.
 */
export const previewStateError = (state: GiftPreviewAnswer['state']): GiftErrorKind | null =>
  isKnownCode(state, stateErrors) ? stateErrors[state] : null;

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
  asObject(error).code === 'GIFT_ALREADY_OPENED' ? 'alreadyOpened' : 'offline';
