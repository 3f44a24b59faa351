import { replaceEqualDeep } from '@tanstack/react-query';
import { create } from 'zustand';
import type { IncomingGiftEntry } from '@/contract/gifts';
import { GIFT_LOCAL_KEY } from '@/foundation/storageKeys';
import { onPlayerChange } from '@/session/sessionStore';
import { type CodeSource, normalizeGiftCode } from '../codeKinds';
import { persistCodes } from '../codeRecordStore';
import {
  captureGift,
  type GiftBoxes,
  type GiftBoxRef,
  type GiftLocal,
  giftBoxKey,
  incomingGifts,
  markGiftClaimed,
  parseGiftLocal,
  settleGift,
} from './giftBoxes';

type GiftsState = Omit<GiftBoxes, 'unseen'> & {
  /** Their screen could only show "no connection". */
  unreached: readonly string[];
};

const ofPlayer: Omit<GiftsState, 'local'> = {
  incoming: [],
  shownCodes: [],
  resting: [],
  unreached: [],
};

/** Gifts that wait for the player. The code of a link belongs to the device, not to the player. */
export const useGiftsStore = create<GiftsState>(() => ({
  local: parseGiftLocal(null),
  ...ofPlayer,
}));
onPlayerChange(() => useGiftsStore.setState(ofPlayer));

const { getState, setState } = useGiftsStore;
const without = (keys: readonly string[], key: string) => keys.filter((other) => other !== key);
const including = (keys: readonly string[], key: string) =>
  keys.includes(key) ? keys : [...keys, key];

const { keep, add, markAsked } = persistCodes<GiftLocal>(useGiftsStore, GIFT_LOCAL_KEY, {
  parse: parseGiftLocal,
  capture: captureGift,
});
export const markPendingGiftAsked = markAsked;

/** Stores a code until its gift can be opened. Returns true if the code is new. */
export function captureGiftCode(text: unknown, source: CodeSource): boolean {
  const code = normalizeGiftCode(text);
  const isNew = add(code, source);
  if (isNew) setState(({ shownCodes }) => ({ shownCodes: without(shownCodes, code ?? '') }));
  return isNew;
}

/** The unopened gift from a link. */
export const pendingGift = () => getState().local.pending;

export const markPendingGiftClaimed = (code: string) =>
  keep(markGiftClaimed(getState().local, code));

function settleIncomingGift(ref: GiftBoxRef): void {
  const key = giftBoxKey(ref);
  setState(({ incoming, unreached }) => ({
    incoming: incoming.filter((gift) => gift.key !== key),
    unreached: without(unreached, key),
  }));
}

export function settleGiftCode(code: string): void {
  keep(settleGift(getState().local, code));
  settleIncomingGift({ code });
}

/** Removes a box that needs no further action. */
export const settleGiftBox = (ref: GiftBoxRef): void =>
  ref.code === undefined ? settleIncomingGift(ref) : settleGiftCode(ref.code);

/** The box's screen has been shown: do not offer it again automatically. */
export const noteGiftBoxShown = (key: string) =>
  setState(({ shownCodes }) => ({ shownCodes: including(shownCodes, key) }));

export const isGiftBoxShown = (key: string) => getState().shownCodes.includes(key);

export const noteGiftBoxResting = (key: string) =>
  setState(({ resting }) => ({ resting: including(resting, key) }));

export const noteGiftBoxUnreached = (key: string) =>
  setState(({ unreached }) => ({ unreached: including(unreached, key) }));

/** Its screen has loaded after all: the player has seen the box, so do not offer it again. */
export const noteGiftBoxReached = (key: string) =>
  setState(({ unreached }) => ({ unreached: without(unreached, key) }));

/** Call when the connection is back. */
export const offerGiftBoxAgain = (key: string) =>
  setState(({ shownCodes, unreached }) => ({
    shownCodes: without(shownCodes, key),
    unreached: without(unreached, key),
  }));

/** Applies the server's list of incoming gifts. A gift whose day has arrived is offered again. */
export function applyIncomingGifts(entries: readonly IncomingGiftEntry[] | null | undefined): void {
  if (!entries) return;
  const incoming = incomingGifts(entries, true);
  const isReady = (key: string) => incoming.some((gift) => gift.key === key);
  // Returns the same state if nothing has changed, so that nothing re-renders.
  setState((now) =>
    replaceEqualDeep(now, {
      ...now,
      incoming,
      shownCodes: now.shownCodes.filter((key) => !now.resting.includes(key) || !isReady(key)),
      resting: incomingGifts(entries, false).map(({ key }) => key),
    }),
  );
}
