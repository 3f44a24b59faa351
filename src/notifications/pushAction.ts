import type { PushRegistration } from '@/contract/profile';
import type { SentPushRegistration } from '@/session/pushRegistration';

/** An unchanged registration is sent again once it is so old. */
export const PUSH_RESEND_AFTER_MS = 7 * 24 * 3_600_000;

export type PushAction =
  | { kind: 'none'; reason: 'no-session' | 'off-and-not-registered' | 'no-token' | 'already-sent' }
  | { kind: 'unregister'; token: string }
  | { kind: 'register'; payload: PushRegistration };

type Inputs = {
  /** The player's own switch. */
  enabled: boolean;
  authorized: boolean;
  /** What the server should know; null without a token of this phone. */
  current: PushRegistration | null;
  sent: SentPushRegistration | null;
  now: number;
};

const compared = ['token', 'platform', 'locale', 'timezone', 'lowTide'] as const;

/** What the server has to be told, so that it notifies this phone, or no longer does. */
export function decidePushAction({ enabled, authorized, current, sent, now }: Inputs): PushAction {
  if (!authorized) return { kind: 'none', reason: 'no-session' };
  if (!enabled) {
    return sent
      ? { kind: 'unregister', token: sent.token }
      : { kind: 'none', reason: 'off-and-not-registered' };
  }
  if (!current) return { kind: 'none', reason: 'no-token' };
  const isSame = sent !== null && compared.every((field) => sent[field] === current[field]);
  if (isSame && now - sent.sentAt < PUSH_RESEND_AFTER_MS) {
    return { kind: 'none', reason: 'already-sent' };
  }
  return { kind: 'register', payload: current };
}
