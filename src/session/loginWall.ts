import { useEffect, useEffectEvent } from 'react';
import { create } from 'zustand';
import { onPlayerChange, useSession } from './sessionStore';

/** An action that requires an account, to be repeated after sign-in. */
export type LoginRetry = { action: string; params: Record<string, unknown> };
type RetryHandler = (retry: LoginRetry) => void;

export const INVITE_WALL_ACTION = 'invite';

type LoginWallState = {
  /**
   * "merged": the player has signed in to an existing account, which has received the guest's
   * progress. The action waits until the player has confirmed this.
   */
  phase: 'closed' | 'open' | 'merged';
  retry: LoginRetry | null;
  /** Ignored while the wall is open: the first action stays. */
  open: (retry: LoginRetry | null) => void;
  dismiss: () => void;
  signedIn: (merged: boolean) => void;
  runRetry: () => void;
};

const closed = { phase: 'closed', retry: null } as const;

export const useLoginWall = create<LoginWallState>()((set, get) => ({
  ...closed,
  open: (retry) => {
    if (get().phase === 'closed') set({ phase: 'open', retry });
  },
  dismiss: () => set(closed),
  signedIn: (merged) => {
    const { phase, retry, runRetry } = get();
    if (phase === 'closed') return;
    if (merged && retry) set({ phase: 'merged' });
    else runRetry();
  },
  runRetry: () => {
    const { retry } = get();
    set(closed);
    if (retry) dispatch(retry);
  },
}));

export const openLoginWall = (retry: LoginRetry | null): void =>
  useLoginWall.getState().open(retry);

/** Newest first: the screen in front handles the action. When it closes, the one behind takes over. */
let handlers: { action: string; handler: RetryHandler }[] = [];
/** An action whose screen is not mounted yet. */
let parked: LoginRetry | null = null;

function dispatch(retry: LoginRetry): void {
  const found = handlers.find(({ action }) => action === retry.action);
  if (found) found.handler(retry);
  else parked = retry;
}

/** Returns a function that removes the handler. */
export function registerLoginRetryHandler(action: string, handler: RetryHandler): () => void {
  handlers = [{ action, handler }, ...handlers];
  if (parked?.action === action) {
    const retry = parked;
    parked = null;
    handler(retry);
  }
  return () => {
    handlers = handlers.filter((one) => one.handler !== handler);
  };
}

/** Handles the action while the calling screen is mounted. */
export function useLoginRetryHandler(action: string, handler: RetryHandler): void {
  const handle = useEffectEvent(handler);
  useEffect(() => registerLoginRetryHandler(action, (retry) => handle(retry)), [action]);
}

// Drops the pending action when the player changes. A sign-in at the wall changes the player too,
// but must keep the action: only a sign-out drops it.
onPlayerChange(() => {
  if (useSession.getState().accessToken) return;
  parked = null;
  useLoginWall.getState().dismiss();
});
