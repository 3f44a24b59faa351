import { create } from 'zustand';
import type { IncomingGiftEntry } from '@/contract/gifts';
import { isMissed } from '@/foundation/missedTexts';
import { onNextPlayer } from '@/foundation/playerStorage';
import { GIFT_LOCAL_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { onPlayerChange } from '@/session/sessionStore';
import type { CodeSource } from '../capturedCode';
import { normalizeGiftCode } from '../codeKinds';
import {
  type GiftBoxes,
  type GiftBoxRef,
  giftBoxKey,
  incomingGifts,
  type WaitingGift,
} from './giftBoxes';
import {
  captureGift,
  type GiftLocal,
  markGiftAsked,
  markGiftClaimed,
  parseGiftLocal,
  settleGift,
  withoutOwnedGifts,
} from './giftLocal';

type GiftsState = Omit<GiftBoxes, 'unseen'> & {
  /** Their screen could only say that there is no connection. */
  unreached: readonly string[];
};

const ofPlayer: Omit<GiftsState, 'local'> = {
  incoming: [],
  shownCodes: [],
  resting: [],
  unreached: [],
};

/** The gifts that wait for the player. The code of a link stays with the phone, whoever signs in. */
export const useGiftsStore = create<GiftsState>(() => ({
  local: parseGiftLocal(readStoredText(GIFT_LOCAL_KEY, takeLate) ?? null),
  ...ofPlayer,
}));
onPlayerChange(() => useGiftsStore.setState(ofPlayer));

const { getState, setState } = useGiftsStore;
const without = (keys: readonly string[], key: string) => keys.filter((other) => other !== key);
const including = (keys: readonly string[], key: string) =>
  keys.includes(key) ? keys : [...keys, key];

function keep(local: GiftLocal): boolean {
  if (local === getState().local) return false;
  if (!isMissed(GIFT_LOCAL_KEY)) writeStoredText(GIFT_LOCAL_KEY, JSON.stringify(local));
  setState({ local });
  return true;
}

/** A code that came while the phone could not say what it keeps joins that. */
function takeLate(text: string | null): void {
  const { pending } = getState().local;
  setState({ local: parseGiftLocal(text) });
  if (pending) keep(captureGift(getState().local, pending.code, pending.source, pending.at));
}

/** Keeps a code until its gift can be opened. Tells whether it is a new one. */
export function captureGiftCode(text: unknown, source: CodeSource): boolean {
  const code = normalizeGiftCode(text);
  const isNew = code !== null && keep(captureGift(getState().local, code, source, Date.now()));
  if (isNew) setState(({ shownCodes }) => ({ shownCodes: without(shownCodes, code) }));
  return isNew;
}

/** The code of a link that waits to be opened. */
export const pendingGift = () => getState().local.pending;

export const markPendingGiftClaimed = (code: string) =>
  keep(markGiftClaimed(getState().local, code));

export const markPendingGiftAsked = (code: string, asked = true) =>
  keep(markGiftAsked(getState().local, code, asked));

onNextPlayer(() => keep(withoutOwnedGifts(getState().local)));

export function settleIncomingGift(ref: GiftBoxRef): void {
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

/** Nothing more can become of the box by itself. */
export const settleGiftBox = (ref: GiftBoxRef): void =>
  ref.code === undefined ? settleIncomingGift(ref) : settleGiftCode(ref.code);

/** Its screen has come: it is not offered again by itself. */
export const noteGiftBoxShown = (key: string) =>
  setState(({ shownCodes }) => ({ shownCodes: including(shownCodes, key) }));

export const isGiftBoxShown = (key: string) => getState().shownCodes.includes(key);

export const noteGiftBoxResting = (key: string) =>
  setState(({ resting }) => ({ resting: including(resting, key) }));

export const noteGiftBoxUnreached = (key: string) =>
  setState(({ unreached }) => ({ unreached: including(unreached, key) }));

/** There is a connection again. */
export const offerGiftBoxAgain = (key: string) =>
  setState(({ shownCodes, unreached }) => ({
    shownCodes: without(shownCodes, key),
    unreached: without(unreached, key),
  }));

const isSame = (one: readonly WaitingGift[], other: readonly WaitingGift[]) =>
  one.length === other.length &&
  one.every(({ key, at }, index) => key === other[index]?.key && at === other[index]?.at);

/** What the server says of the gifts on their way. One that has waited for its day is offered again. */
export function applyIncomingGifts(entries: readonly IncomingGiftEntry[] | null | undefined): void {
  if (!entries) return;
  const ready = incomingGifts(entries, true);
  setState(({ incoming, shownCodes, resting }) => {
    const isDue = (key: string) => resting.includes(key) && ready.some((gift) => gift.key === key);
    return {
      incoming: isSame(incoming, ready) ? incoming : ready,
      shownCodes: shownCodes.some(isDue) ? shownCodes.filter((key) => !isDue(key)) : shownCodes,
      resting: incomingGifts(entries, false).map(({ key }) => key),
    };
  });
}
