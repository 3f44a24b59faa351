import type { AccountKind } from '@/session/sessionStore';

type StoredSession = {
  storedToken: string | null;
  tokenExpired: boolean;
  storedKind: AccountKind | null;
};

type SessionStartDecision =
  | { kind: 'use-token'; accountKind: AccountKind }
  | { kind: 'guest' }
  | { kind: 'signed-out'; expired: boolean };

/** Decides who plays after the start. Only players with an account are asked to sign in. */
export function decideSessionStart(stored: StoredSession): SessionStartDecision {
  const { storedToken, tokenExpired, storedKind } = stored;
  if (storedToken && !tokenExpired) {
    return { kind: 'use-token', accountKind: storedKind ?? 'account' };
  }
  const isGuest = storedToken ? storedKind === 'guest' : storedKind !== 'account';
  return isGuest ? { kind: 'guest' } : { kind: 'signed-out', expired: Boolean(storedToken) };
}
