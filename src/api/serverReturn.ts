import { appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';

/** A shorter outage does not count: most requests succeed when they are retried. */
const checkAfterMs = 1000;
const askAgainMs = 10_000;

/** Sends a request. Resolves to true if the server responds. */
type Ask = () => Promise<boolean>;

const listeners = new Set<() => void>();
let isChecking = false;
let isAway = false;

/**
 * Calls `listener` when the server responds again after it was away. Use it for data without a
 * button to retry: the phone reports when its network is back, but not when the server is.
 */
export function onServerReturn(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Call this after a failed request. If `ask` fails too, the server is away. */
export async function checkServer(ask: Ask): Promise<void> {
  if (isChecking || isAway) return;
  isChecking = true;
  await pause(checkAfterMs);
  const failsToo = useSession.getState().accessToken !== null && !(await ask());
  isChecking = false;
  if (failsToo) await waitForServer(ask);
}

/** Call this when the server is away. Asks again every ten seconds, until it responds. */
export async function waitForServer(ask: Ask): Promise<void> {
  if (isAway) return;
  isAway = true;
  while (isAway) {
    await pause(askAgainMs);
    // A new session loads everything anyway.
    if (!useSession.getState().accessToken) break;
    isAway = !(await ask());
    if (!isAway) for (const listener of [...listeners]) listener();
  }
  isAway = false;
}

/** Does not end while the app is in the background. */
async function pause(ms: number): Promise<void> {
  await new Promise((resume) => setTimeout(resume, ms));
  if (appState.isActive()) return;
  await new Promise<void>((resume) => {
    const stop = appState.subscribe((state) => {
      if (state !== 'active') return;
      stop();
      resume();
    });
  });
}
