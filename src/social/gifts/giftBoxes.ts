import type { IncomingGiftEntry } from '@/contract/gifts';
import { normalizeGiftCode } from '../codeKinds';
import type { GiftLocal } from './giftLocal';

/** A gift to open: one from a link by its code, one from a friend by its id. */
export type GiftBoxRef = { code: string; id?: undefined } | { id: string; code?: undefined };

const idPrefix = 'in:';

/** Names a box in one text. */
export const giftBoxKey = (ref: GiftBoxRef): string => ref.code ?? idPrefix + ref.id;
export const giftBoxRefOfKey = (key: string): GiftBoxRef =>
  key.startsWith(idPrefix) ? { id: key.slice(idPrefix.length) } : { code: key };

/** `at`: when the gift was sent, where that is known. */
export type WaitingGift = { key: string; at: string | null };

/** Of the gifts on their way to the player, those that can be opened now, or only later. */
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
  /** Were asked to open, and what is in them has not been seen. */
  unseen: readonly string[];
  /** On their way to the player, to be opened on another day. */
  resting: readonly string[];
  /** Had their screen in this run, with or without a code. */
  shownCodes: readonly string[];
};

/** The boxes that still wait for their screen. */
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

/** The one whose turn it is. */
export const giftBoxKeyToShow = (queue: readonly WaitingGift[]): string | null =>
  queue[0]?.key ?? null;

/** The server has said that it can be opened now. */
export const isIncomingGift = (ref: GiftBoxRef, { incoming }: Pick<GiftBoxes, 'incoming'>) =>
  incoming.some(({ key }) => key === giftBoxKey(ref));
