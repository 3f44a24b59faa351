import { fieldsOf } from '@/contract/fieldsOf';
import {
  type CapturedCode,
  type CodeSource,
  parseCapturedCode,
  parseFields,
  textOrNull,
  withAsked,
} from '../capturedCode';

/** What the phone remembers of gifts that come as a link. It outlives sign-outs. */
export type GiftLocal = {
  /**
   * Waits to be opened. Claimed: the server keeps the gift for this player, or has refused it for good.
   * Either way it is theirs, and nobody else's on this phone.
   */
  pending: (CapturedCode & { claimed?: true }) | null;
  /** Came before that one, and has its turn again once the newer one is settled. */
  behind: GiftLocal['pending'];
  /** The last code that was opened, or refused for good. */
  settledCode: string | null;
};

function parseWaiting(stored: unknown): GiftLocal['pending'] {
  const captured = parseCapturedCode(stored);
  const { claimed } = fieldsOf(stored);
  return captured && { ...captured, ...(claimed === true && { claimed }) };
}

/** Whatever cannot be read of the stored record counts as empty. */
export function parseGiftLocal(text: string | null): GiftLocal {
  const { pending, behind, settledCode } = parseFields(text);
  return {
    pending: parseWaiting(pending),
    behind: parseWaiting(behind),
    settledCode: textOrNull(settledCode),
  };
}

/** The very same record when nothing changes: a link never brings a settled code back, typing does. */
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

export function markGiftAsked(local: GiftLocal, code: string, asked: boolean): GiftLocal {
  const { pending } = local;
  const marked = pending?.code === code ? withAsked(pending, asked) : pending;
  return marked === pending ? local : { ...local, pending: marked };
}

/** Somebody else begins on this phone: what belonged to the last player does not wait for them. */
export function withoutOwnedGifts(local: GiftLocal): GiftLocal {
  const free = [local.pending, local.behind].filter((one) => !one?.claimed && !one?.asked);
  return { ...local, pending: free[0] ?? null, behind: free[1] ?? null };
}

/** The gift was opened, waits for another day, or can never be opened. */
export function settleGift({ pending, behind }: GiftLocal, code: string): GiftLocal {
  const waiting = [pending, behind].filter((one) => one !== null && one.code !== code);
  return { pending: waiting[0] ?? null, behind: waiting[1] ?? null, settledCode: code };
}
