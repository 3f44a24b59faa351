import type { IncomingGiftEntry } from '@/contract/gifts';
import { normalizeGiftCode } from '../codeKinds';
import type { GiftLocal } from './giftLocal';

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
  return entries.flatMap((entry): WaitingGift[] => {
    if (entry.readyNow !== readyNow) return [];
    const code = normalizeGiftCode(entry.code);
    if (!code && !entry.id) return [];
    return [{ key: giftBoxKey(code ? { code } : { id: entry.id }), at: entry.createdAt ?? null }];
  });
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
