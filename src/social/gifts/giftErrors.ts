import { fieldsOf } from '@/contract/fieldsOf';
import type { GiftState } from '@/contract/gifts';

/** Why a box cannot be opened. "soon": gifts are switched off. "offline": no answer that says more. */
export type GiftErrorKind =
  'taken' | 'gone' | 'own' | 'sameDevice' | 'notFound' | 'soon' | 'offline';

const kinds: Record<string, GiftErrorKind> = {
  GIFT_TAKEN: 'taken',
  GIFT_GONE: 'gone',
  GIFT_OWN: 'own',
  GIFT_SAME_DEVICE: 'sameDevice',
  GIFT_NOT_FOUND: 'notFound',
  BAD_PARAMS: 'notFound',
  GIFTS_DISABLED: 'soon',
};

export function classifyGiftError(error: unknown): GiftErrorKind {
  const { status, code } = fieldsOf(error);
  if (typeof status !== 'number') return 'offline';
  return kinds[String(code)] ?? (status === 404 ? 'soon' : 'offline');
}

/** The gift can never be opened. */
export const isFinalGiftError = (kind: GiftErrorKind): boolean =>
  kind !== 'soon' && kind !== 'offline';

const stateErrors: Partial<Record<GiftState, GiftErrorKind>> = {
  own: 'own',
  samePhone: 'sameDevice',
  taken: 'taken',
  gone: 'gone',
};

export const previewStateError = (state: GiftState): GiftErrorKind | null =>
  stateErrors[state] ?? null;
