import { useEffect, useRef } from 'react';
import { create } from 'zustand';
import { onPlayerChange, useSession } from './sessionStore';

/** An action that needs an account, to be done once the player has signed in. */
export type LoginRetry = { action: string; params: Record<string, unknown> };
type RetryHandler = (retry: LoginRetry) => void;

export const INVITE_WALL_ACTION = 'invite';

type LoginWallState = {
  /** "merged": signed in to an account that took the guest's progress in; the action waits for a confirmation. */
  phase: 'closed' | 'open' | 'merged';
  retry: LoginRetry | null;
  /** Ignored while the wall is up: the first action stays. */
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

const handlers = new Map<string, RetryHandler>();
/** Waits for a screen that can do it. */
let parked: LoginRetry | null = null;

function dispatch(retry: LoginRetry): void {
  const handler = handlers.get(retry.action);
  if (handler) handler(retry);
  else parked = retry;
}

/** Returns the function that ends the registration. */
export function registerLoginRetryHandler(action: string, handler: RetryHandler): () => void {
  handlers.set(action, handler);
  if (parked?.action === action) {
    const retry = parked;
    parked = null;
    handler(retry);
  }
  return () => {
    if (handlers.get(action) === handler) handlers.delete(action);
  };
}

/** The screen does the action while it is shown. */
export function useLoginRetryHandler(action: string, handler: RetryHandler): void {
  const latest = useRef(handler);
  useEffect(() => {
    latest.current = handler;
  });
  useEffect(() => registerLoginRetryHandler(action, (retry) => latest.current(retry)), [action]);
}

// What one player wanted must not happen in the name of the next. Somebody who signs in at the wall
// also counts as another player, and is the one who asked.
onPlayerChange(() => {
  if (useSession.getState().accessToken) return;
  parked = null;
  useLoginWall.getState().dismiss();
});
