import { appState } from '@/platform/appState/appState';
import { monotonicNow } from '@/platform/clock/clock';
import { useSession } from '@/session/sessionStore';

const askAgainMs = 10_000;
const longestPauseMs = 60_000;
/** If a request fails this soon after the server has responded, it has probably failed before. */
const sameFaultMs = 60_000;

type Listener = (isSameFault: boolean) => void;
const listeners = new Set<Listener>();
let timer: ReturnType<typeof setTimeout> | undefined;
let pauseMs = askAgainMs;
let respondedAt = Number.NEGATIVE_INFINITY;

/**
 * Calls `listener` when the server responds again after a failed request. Use it for data without a
 * button to retry: the phone reports when its network is back, but not when the server is.
 *
 * `isSameFault` is true if the server was not away, but some requests keep failing.
 */
export function onServerReturn(listener: Listener): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * Call this after a failed request. `ask` sends another one ten seconds later. If that fails too,
 * it must call this function again.
 *
 * If the server responds, but the same requests keep failing, the pauses grow: each retry replaces
 * an error on the screen by a loading state.
 */
export function watchForServer(ask: () => Promise<unknown>): void {
  if (timer) return;
  const isSameFault = monotonicNow() - respondedAt < sameFaultMs;
  pauseMs = isSameFault ? Math.min(2 * pauseMs, longestPauseMs) : askAgainMs;
  timer = setTimeout(() => {
    if (!appState.isActive()) return waitForPlayer(ask);
    timer = undefined;
    // A new session loads everything anyway.
    if (!useSession.getState().accessToken) return;
    ask().then(
      () => {
        respondedAt = monotonicNow();
        for (const listener of [...listeners]) listener(isSameFault);
      },
      () => {},
    );
  }, pauseMs);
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
