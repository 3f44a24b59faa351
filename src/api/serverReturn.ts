import { appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';

const askAgainMs = 10_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Calls `listener` when the server responds again after a failed request. Use it for data without a
 * button to retry: the phone reports when its network is back, but not when the server is.
 */
export function onServerReturn(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Call this after a failed request. `ask` sends another one ten seconds later. If that fails too,
 * it must call this function again.
 */
export function watchForServer(ask: () => Promise<unknown>): void {
  if (timer) return;
  timer = setTimeout(() => {
    if (!appState.isActive()) return waitForPlayer(ask);
    timer = undefined;
    // A new session loads everything anyway.
    if (!useSession.getState().accessToken) return;
    ask().then(
      () => {
        for (const listener of [...listeners]) listener();
      },
      () => {},
    );
  }, askAgainMs);
}

/** No timer runs while the app is in the background. */
function waitForPlayer(ask: () => Promise<unknown>): void {
  const stop = appState.subscribe((state) => {
    if (state !== 'active') return;
    stop();
    timer = undefined;
    watchForServer(ask);
  });
}
