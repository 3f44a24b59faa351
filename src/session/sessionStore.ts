import { create } from 'zustand';
import type { SecureStoreError } from '@/foundation/storedText';
import { type SignInPlayer, takeOverStorage } from './storageOwner';

export type AccountKind = 'guest' | 'account';
type GuestStart = 'idle' | 'pending' | 'failed';
/** Why no session could start: no response from the server, or an error of the secure store. */
export type StartFailure = 'server' | SecureStoreError['failed'];

export type SessionState = {
  /** The bearer token; null while signed out. */
  accessToken: string | null;
  /**
   * Changes at sign-in, at sign-out and when another player takes over, but not when a token is
   * renewed or a guest links an account. Compare this to detect another player, never the token.
   */
  identity: number;
  /** True once the app has started a session, or knows why it cannot. The screens wait for it. */
  sessionHydrated: boolean;
  signedOutReason: 'expired' | null;
  /** Persists after sign-out. */
  accountKind: AccountKind | null;
  guestStart: GuestStart;
  /** Why the last attempt to start a session has failed. Stays set during the next attempt. */
  startFailure: StartFailure | null;
  /**
   * The player is being linked to an account, signed out or deleted: nothing else may end or change
   * the session.
   */
  linking: boolean;

  /** Replaces the token of the current session; null ends the session. */
  setAccessToken: (token: string | null) => void;
  /** Signs in. With "last", the player of the current session continues. */
  setSession: (token: string, kind: AccountKind, player?: SignInPlayer) => void;
  setAccountKind: (kind: AccountKind | null) => void;
  setGuestStart: (state: 'idle' | 'pending') => void;
  failStart: (failure: StartFailure) => void;
  setLinking: (linking: boolean) => void;
  setSessionHydrated: (hydrated: boolean) => void;
  signOutWithReason: (reason: 'expired') => void;
};

export const useSession = create<SessionState>()((set) => ({
  accessToken: null,
  identity: 0,
  sessionHydrated: false,
  signedOutReason: null,
  accountKind: null,
  guestStart: 'idle',
  startFailure: null,
  linking: false,

  setAccessToken: (token) =>
    set((now) => ({
      accessToken: token || null,
      identity: Boolean(token) === Boolean(now.accessToken) ? now.identity : now.identity + 1,
      signedOutReason: token ? null : now.signedOutReason,
    })),
  setSession: (token, kind, player) => {
    // Must be first: no subscriber may see the new session with the previous player's data.
    const isSame = takeOverStorage(token, player);
    set((now) => ({
      accessToken: token,
      identity: isSame && player === 'last' && now.accessToken ? now.identity : now.identity + 1,
      accountKind: kind,
      signedOutReason: null,
      guestStart: 'idle',
      startFailure: null,
    }));
  },
  setAccountKind: (accountKind) => set({ accountKind }),
  setGuestStart: (guestStart) =>
    set(guestStart === 'idle' ? { guestStart, startFailure: null } : { guestStart }),
  failStart: (startFailure) => set({ guestStart: 'failed', startFailure }),
  setLinking: (linking) => set({ linking }),
  setSessionHydrated: (sessionHydrated) => set({ sessionHydrated }),
  signOutWithReason: (signedOutReason) =>
    set((now) => ({
      accessToken: null,
      identity: now.accessToken ? now.identity + 1 : now.identity,
      signedOutReason,
    })),
}));

/** True if signed in with an account, not as a guest. */
export const isAccount = ({ accessToken, accountKind }: SessionState): boolean =>
  accessToken !== null && accountKind === 'account';

/** True for guests and accounts. */
export const useSignedIn = (): boolean => useSession(({ accessToken }) => accessToken !== null);

const playerListeners = new Set<() => void>();

// Must be the store's first subscriber: no other one may see the new session with the previous
// player's data.
useSession.subscribe((now, before) => {
  if (now.identity === before.identity || !before.accessToken) return;
  for (const listener of playerListeners) listener();
});

/**
 * Calls `listener` whenever a player's session has ended, by sign-out or because another player
 * took over. Clear all server data of that player there; `playerStorage.ts` handles stored data.
 * Listeners run in the order of registration, before other subscribers of the session. Returns a
 * function that removes the listener.
 */
export function onPlayerChange(listener: () => void): () => void {
  playerListeners.add(listener);
  return () => {
    playerListeners.delete(listener);
  };
}

/**
 * Applies the account kind from a `/v1/me` response, unless the player has changed since the
 * request.
 */
export function applyMeAccountKind(guest: unknown, identityAtRequest: number): void {
  const { accessToken, identity, linking, accountKind, setAccountKind } = useSession.getState();
  if (typeof guest !== 'boolean' || !accessToken || identity !== identityAtRequest || linking)
    return;
  const kind = guest ? 'guest' : 'account';
  if (kind !== accountKind) setAccountKind(kind);
}
