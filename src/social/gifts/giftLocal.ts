import { flag, type Infer, nonEmptyText, object } from '@/contract/schema';
import { type CodeSource, capturedCode, parseRecord } from '../codeKinds';

const waitingGift = object({
  ...capturedCode.fields,
  /**
   * The server has stored it for this player, or has rejected it for good. Either way no other
   * player on this device may use it.
   */
  claimed: flag.optional,
});

/** Gifts from links, stored on the device. Persists after sign-out. */
const giftLocal = object({
  /** The gift to open next. */
  pending: waitingGift.orNull,
  /** An earlier code. It becomes pending again once the newer one is settled. */
  behind: waitingGift.orNull,
  /** The last code that was opened or finally rejected. */
  settledCode: nonEmptyText.orNull,
});
export type GiftLocal = Infer<typeof giftLocal>;

export const parseGiftLocal = (text: string | null): GiftLocal => parseRecord(text, giftLocal);

/**
 * Returns the same object if nothing changes. A settled code is accepted again only if typed, not
 * from a link.
 */
export function captureGift(
  local: GiftLocal,
  code: string,
  source: CodeSource,
  at: number,
): GiftLocal {
  const isSettled = source !== 'manual' && code === local.settledCode;
  if (isSettled || code === local.pending?.code) return local;
  return { ...local, pending: { code, source, at }, behind: local.pending ?? local.behind };
}

export function markGiftClaimed(local: GiftLocal, code: string): GiftLocal {
  const { pending } = local;
  if (pending?.code !== code || pending.claimed) return local;
  return { ...local, pending: { ...pending, claimed: true } };
}

/** Call when the gift was opened, is stored for another day, or can never be opened. */
export function settleGift({ pending, behind }: GiftLocal, code: string): GiftLocal {
  const waiting = [pending, behind].filter((one) => one !== null && one.code !== code);
  return { pending: waiting[0] ?? null, behind: waiting[1] ?? null, settledCode: code };
}
