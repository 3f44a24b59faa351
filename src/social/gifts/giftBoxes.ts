import type { IncomingGiftEntry } from '@/contract/gifts';
import { flag, type Infer, nonEmptyText, object } from '@/contract/schema';
import { type CodeSource, capturedCode, normalizeGiftCode, parseRecord } from '../codeKinds';

/** Refers to a gift by the code of a link, or by the id of a friend's gift. */
export type GiftBoxRef = { code: string; id?: undefined } | { id: string; code?: undefined };

const idPrefix = 'in:';

/** A single string that identifies a box. */
export const giftBoxKey = (ref: GiftBoxRef): string => ref.code ?? idPrefix + ref.id;
export const giftBoxRefOfKey = (key: string): GiftBoxRef =>
  key.startsWith(idPrefix) ? { id: key.slice(idPrefix.length) } : { code: key };

/** `at` is the time the gift was sent, if known. */
export type WaitingGift = { key: string; at: string | null };

/** Incoming gifts that can be opened now, or only later. */
export function incomingGifts(entries: readonly IncomingGiftEntry[], readyNow: boolean) {
  const gifts = entries.filter((entry) => entry.readyNow === readyNow);
  return gifts.map(({ id, code, createdAt: at }) => ({
    key: normalizeGiftCode(code) ?? giftBoxKey({ id }),
    at,
  }));
}

export type GiftBoxes = {
  local: GiftLocal;
  /** Can be opened now, in the server's order. */
  incoming: readonly WaitingGift[];
  /** Opened by the player, but the contents have not been seen. */
  unseen: readonly string[];
  /** Incoming gifts that can only be opened on another day. */
  resting: readonly string[];
  /** Their screen has been shown in this session of the app, with or without a code. */
  shownCodes: readonly string[];
};

/** The boxes whose screen has not been shown yet. */
export function giftBoxQueue(boxes: GiftBoxes): WaitingGift[] {
  const { local, incoming, unseen } = boxes;
  const notNow = [...boxes.shownCodes, ...boxes.resting];
  const first = local.pending ? [local.pending.code, ...unseen] : unseen;
  const all = [...first.map((key) => ({ key, at: null })), ...incoming];
  return all.filter(
    ({ key }, index) =>
      !notNow.includes(key) && all.findIndex((other) => other.key === key) === index,
  );
}

/** The next box to show. */
export const giftBoxKeyToShow = (queue: readonly WaitingGift[]): string | null =>
  queue[0]?.key ?? null;

/** True if the server has listed the gift as ready to open. */
export const isIncomingGift = (ref: GiftBoxRef, { incoming }: Pick<GiftBoxes, 'incoming'>) =>
  incoming.some(({ key }) => key === giftBoxKey(ref));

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
