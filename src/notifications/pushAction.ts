import type { PushRegistration } from '@/contract/profile';
import { isWithinLast } from '@/foundation/isWithinLast';
import type { SentPushRegistration } from '@/session/pushRegistration';

/** An unchanged registration is sent again after this time. */
const PUSH_RESEND_AFTER_MS = 7 * 24 * 3_600_000;

type PushAction =
  | { kind: 'none'; reason: 'no-session' | 'off-and-not-registered' | 'no-token' | 'already-sent' }
  | { kind: 'unregister'; token: string }
  | { kind: 'register'; payload: PushRegistration };

export type PushToken = Omit<PushRegistration, 'lowTide'>;

type Inputs = {
  /** The player's setting for notifications. */
  enabled: boolean;
  authorized: boolean;
  /** The current token and settings of this device; null without a token. */
  current: PushToken | null;
  sent: SentPushRegistration | null;
  /** The player wants notifications about low tides. */
  lowTide: boolean;
  now: number;
};

const compared = ['token', 'platform', 'locale', 'timezone', 'lowTide'] as const;

/** Decides whether to register this device for push notifications, to unregister it, or neither. */
export function decidePushAction(inputs: Inputs): PushAction {
  const { enabled, authorized, current, sent, lowTide, now } = inputs;
  if (!authorized) return { kind: 'none', reason: 'no-session' };
  if (!enabled) {
    return sent
      ? { kind: 'unregister', token: sent.token }
      : { kind: 'none', reason: 'off-and-not-registered' };
  }
  if (!current) return { kind: 'none', reason: 'no-token' };
  const payload = { ...current, lowTide };
  const isSame = sent !== null && compared.every((field) => sent[field] === payload[field]);
  if (isSame && isWithinLast(PUSH_RESEND_AFTER_MS, sent.sentAt, now)) {
    return { kind: 'none', reason: 'already-sent' };
  }
  return { kind: 'register', payload };
}
