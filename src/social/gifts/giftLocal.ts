import { fieldsOf } from '@/contract/fieldsOf';
import {
  type CapturedCode,
  type CodeSource,
  parseCapturedCode,
  parseFields,
  textOrNull,
} from '../capturedCode';

/** What the phone remembers of gifts that come as a link. It outlives sign-outs. */
export type GiftLocal = {
  /** Waits to be opened; claimed once the server keeps the gift for this player. */
  pending: (CapturedCode & { claimed?: true }) | null;
  /** The last code that was opened, or refused for good. */
  settledCode: string | null;
};

/** Whatever cannot be read of the stored record counts as empty. */
export function parseGiftLocal(text: string | null): GiftLocal {
  const { pending, settledCode } = parseFields(text);
  const captured = parseCapturedCode(pending);
  const isClaimed = captured !== null && fieldsOf(pending).claimed === true;
  return {
    pending: isClaimed ? { ...captured, claimed: true } : captured,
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
  return { ...local, pending: { code, source, at } };
}

/** The server keeps the gift for this player, or refuses it for good: it is not claimed again. */
export function markGiftClaimed(local: GiftLocal, code: string): GiftLocal {
  const { pending } = local;
  if (pending?.code !== code || pending.claimed) return local;
  return { ...local, pending: { ...pending, claimed: true } };
}

/** The gift was opened, waits for another day, or can never be opened. */
export const settleGift = ({ pending }: GiftLocal, code: string): GiftLocal => ({
  pending: pending?.code === code ? null : pending,
  settledCode: code,
});
