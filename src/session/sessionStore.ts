import { create } from 'zustand';
import type { SecureStoreError } from '@/foundation/storedText';
import { type Beginner, takeOverStorage } from './storageOwner';

export type AccountKind = 'guest' | 'account';
type GuestStart = 'idle' | 'pending' | 'failed';
/** What keeps everybody out: no answer of the server, or the phone's secure store. */
export type StartFailure = 'server' | SecureStoreError['failed'];

export type SessionState = {
  /** The bearer token; null while signed out. */
  accessToken: string | null;
  /**
   * Stands for "the same player": moves at sign-in, sign-out and when another player takes over, and
   * stays when a token is renewed or a guest links an account. Compare this, never the token's text.
   */
  identity: number;
  /** True once it is known who plays, or what keeps everybody out; the screens wait for it. */
  sessionHydrated: boolean;
  signedOutReason: 'expired' | null;
  /** Outlives a sign-out. */
  accountKind: AccountKind | null;
  guestStart: GuestStart;
  /** Why the last try to begin has failed; stays while the next one runs. */
  startFailure: StartFailure | null;
  /** The player is being linked to an account, or deleted: nothing else may end or change the session. */
  linking: boolean;

  /** A token renews the running session; null ends it. */
  setAccessToken: (token: string | null) => void;
  /** Signs in. The player of the running session goes on when the caller says so: "last". */
  setSession: (token: string, kind: AccountKind, beginner?: Beginner) => void;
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
  setSession: (token, kind, beginner) => {
    // First, so that nobody meets the new session with the last player's data.
    const isSame = takeOverStorage(token, beginner);
    set((now) => ({
      accessToken: token,
      identity: isSame && beginner === 'last' && now.accessToken ? now.identity : now.identity + 1,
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

/** Signed in, and not as a guest. */
export const isAccount = ({ accessToken, accountKind }: SessionState): boolean =>
  accessToken !== null && accountKind === 'account';

const playerListeners = new Set<() => void>();

// The store's first subscriber, so that no other one meets the new session with the old player's data.
useSession.subscribe((now, before) => {
  if (now.identity === before.identity || !before.accessToken) return;
  for (const listener of playerListeners) listener();
});

/**
 * Called once each time a player's session has ended, by a sign-out or because another player took
 * over: forget what the server has said of that player. What the phone keeps by itself waits for the
 * player to come back (`playerStorage.ts`). Runs in the order of registration, before anything else that
 * follows the session hears of the change. Returns the function that ends the registration.
 */
export function onPlayerChange(listener: () => void): () => void {
  playerListeners.add(listener);
  return () => {
    playerListeners.delete(listener);
  };
}

/** Folds what the account request says, if the player is still the one it was asked for. */
export function applyMeAccountKind(guest: unknown, identityAtRequest: number): void {
  const { accessToken, identity, linking, accountKind, setAccountKind } = useSession.getState();
  if (typeof guest !== 'boolean' || !accessToken || identity !== identityAtRequest || linking)
    return;
  const kind = guest ? 'guest' : 'account';
  if (kind !== accountKind) setAccountKind(kind);
}
