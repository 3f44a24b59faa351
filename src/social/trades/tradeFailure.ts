import { asObject } from '@/contract/asObject';
import type { TradePair, TradesScreenAnswer } from '@/contract/trades';
import type { TextKey } from '@/i18n/textKeys';

type PlainKind =
  'offline' | 'guest' | 'device' | 'shelfFull' | 'changed' | 'limit' | 'disabled' | 'generic';

export type TradeFailure =
  | { kind: PlainKind }
  /** Days of play until trading becomes available. */
  | { kind: 'early'; daysLeft: number | null }
  /** `partner`: the pair is available, but the other player has reached a limit. */
  | { kind: 'pairTaken'; partner: boolean }
  | { kind: 'traded'; tradeId: string | null };

const kinds: Record<string, PlainKind> = {
  LOGIN_REQUIRED: 'guest',
  TRADE_DEVICE_TAKEN: 'device',
  TRADE_DEVICE_UNKNOWN: 'device',
  TRADE_SHELF_FULL: 'shelfFull',
  TRADE_NOT_NEEDED: 'changed',
  TRADE_SAME_DEVICE: 'changed',
  SAMPLE_NO_KIND: 'changed',
  SAMPLE_GIFT_RESERVED: 'changed',
  TRADE_NO_SAMPLES: 'changed',
  SAMPLE_NOT_FOUND: 'changed',
  CARD_NOT_FOUND: 'changed',
  TRADE_NOT_FOUND: 'changed',
  TRADE_LIMIT: 'limit',
  TRADES_DISABLED: 'disabled',
};

export function classifyTradeError(error: unknown): TradeFailure {
  const { status, code, body } = asObject(error);
  const { daysLeft, reason, tradeId } = asObject(body);
  if (typeof status !== 'number') return { kind: 'offline' };
  switch (code) {
    case 'TRADE_TOO_EARLY':
      return {
        kind: 'early',
        daysLeft: typeof daysLeft === 'number' && daysLeft >= 0 ? daysLeft : null,
      };
    case 'TRADE_PAIR_TAKEN':
      return { kind: 'pairTaken', partner: reason === 'partnerLimit' || reason === 'pairToday' };
    case 'SAMPLE_TRADED':
      return { kind: 'traded', tradeId: typeof tradeId === 'string' && tradeId ? tradeId : null };
    default:
      return { kind: kinds[String(code)] ?? (status === 404 ? 'disabled' : 'generic') };
  }
}

const otherWords = ['TRADE_TOO_EARLY', 'TRADE_PAIR_TAKEN', 'SAMPLE_TRADED', 'BAD_BODY'];

/**
 * True if the game itself has rejected the trade. Any other rejection may answer an automatic
 * resend by the network layer, after the first request has already made the trade.
 */
export function isTradeSettled(error: unknown): boolean {
  const code = String(asObject(error).code);
  return Object.hasOwn(kinds, code) || otherWords.includes(code);
}

const texts: Record<Exclude<TradeFailure['kind'], 'guest'>, TextKey> = {
  offline: 'trades.errors.offline',
  early: 'trades.screen.state.early',
  device: 'trades.errors.otherAccount',
  shelfFull: 'trades.shelf.full',
  pairTaken: 'trades.sheet.taken',
  changed: 'trades.errors.changed',
  traded: 'trades.shelf.gone',
  limit: 'trades.errors.limit',
  disabled: 'trades.errors.generic',
  generic: 'trades.errors.generic',
};

/** Null if the login wall opens instead. */
export function tradeErrorTextKey(
  failure: TradeFailure,
  context?: 'deal' | 'shelf',
): TextKey | null {
  if (failure.kind === 'guest') return null;
  if (failure.kind === 'pairTaken' && failure.partner) return 'trades.errors.partnerLimit';
  if (failure.kind === 'changed' && context === 'shelf') return 'trades.errors.generic';
  if (failure.kind === 'offline' && context === 'deal') return 'trades.sheet.offline';
  return texts[failure.kind];
}

const stalingKinds: readonly TradeFailure['kind'][] = [
  'pairTaken',
  'changed',
  'limit',
  'early',
  'device',
];
/** After these failures, the list of pairs is outdated. */
export const tradeFailureStalesPairs = ({ kind }: TradeFailure) => stalingKinds.includes(kind);

/** After these failures, the sheet closes automatically. */
export const failureEndsSheet = tradeFailureStalesPairs;

export type TradesScreenState = {
  /** Number of spares on all shelves, if known. */
  onShelves: number | null;
  myShelf: number;
} & (
  | { phase: 'loading' | 'offline' | 'disabled' | 'guest' | 'error' }
  | { phase: 'device' | 'emptyShelf' | 'noRepeats' }
  | { phase: 'pairs'; pairs: TradePair[]; more: number; leftToday: number | null }
  | { phase: 'limit'; pairs: TradePair[]; more: number }
  | { phase: 'waiting'; shelf: number }
  | { phase: 'early'; daysLeft: number | null }
);

const withoutAnswer = { onShelves: null, myShelf: 0 };

/** `answer` is null if the server has trading disabled. */
export function tradesScreenState(
  answer: TradesScreenAnswer | null | undefined,
  error: unknown,
): TradesScreenState {
  if (answer === null) return { ...withoutAnswer, phase: 'disabled' };
  if (!answer) {
    if (!error) return { ...withoutAnswer, phase: 'loading' };
    const { kind } = classifyTradeError(error);
    const isTold = kind === 'offline' || kind === 'disabled' || kind === 'guest';
    return { ...withoutAnswer, phase: isTold ? kind : 'error' };
  }
  const { pairs, total, blocked, status, repeats } = answer;
  const { shelf, today, fieldDays, signedIn } = status;
  const known = { onShelves: answer.onShelvesNow, myShelf: signedIn ? shelf.count : 0 };
  const more = Math.max(0, total - pairs.length);
  switch (blocked) {
    case null:
      if (pairs.length > 0)
        return {
          ...known,
          phase: 'pairs',
          pairs,
          more,
          leftToday: today.left > 0 ? today.left : null,
        };
      if (shelf.count > 0) return { ...known, phase: 'waiting', shelf: shelf.count };
      return { ...known, phase: repeats === 0 ? 'noRepeats' : 'emptyShelf' };
    case 'login':
      return { ...known, phase: 'guest' };
    case 'early': {
      const { left } = fieldDays;
      return { ...known, phase: 'early', daysLeft: left === null ? null : Math.max(1, left) };
    }
    case 'device':
      return { ...known, phase: 'device' };
    default:
      return { ...known, phase: 'limit', pairs, more };
  }
}
