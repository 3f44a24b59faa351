import { api } from '@/api/api';
import { ApiError, isClientError, PlayerChangedError } from '@/api/apiErrors';
import type { ScanAnswer } from '@/contract/scan';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { dropScan, hasPendingScan, keepScan, type PendingScan } from './pendingScansFile';
import { classifyScanError, confirmsNoScan, type ScanFailure } from './scanFailure';

/** Null if the player has changed since the request. */
type ScanOutcome = { answer: ScanAnswer } | { failure: ScanFailure } | null;

const retryWaitsMs = [900, 2200];
const renewalTimeoutMs = 20_000;

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * True if the server may have carried out the scan despite the error. After a broken connection,
 * browsers can silently repeat a request. An error response may then belong to the repeat, while
 * the first request succeeded.
 */
function mayHaveMade(error: unknown, wasHeard: boolean, wasUnsure: boolean): boolean {
  const word = error instanceof ApiError ? error.code : null;
  if (confirmsNoScan(word)) return false;
  return wasUnsure || (wasHeard && word !== 'RATE_LIMITED');
}

/**
 * Consecutive rejections of a scan with an error code that this app version doesn't know, by
 * idempotency key.
 */
const rejections = new Map<string, number>();
const mostRejections = 3;

async function ask(scan: PendingScan, isAwaited: () => boolean): Promise<ScanOutcome> {
  const key = scan.body.idempotencyKey;
  const wasUnsure = hasPendingScan(key);
  const wasOnline = network.isOnline();
  // Store it before sending: the app may be closed while the request is pending.
  if (wasOnline) keepScan(scan);
  try {
    const answer = await api.scan(scan.body, { isNews: true, isAwaited });
    // Store the response first: the scan is spent, so its report must be shown even if something
    // fails later.
    keepScan({ ...scan, answer });
    return { answer };
  } catch (error) {
    if (error instanceof PlayerChangedError) return null;
    const failure = classifyScanError(error);
    const isRejected = failure.code === 'UNKNOWN' && isClientError(error) && error.code !== null;
    const times = isRejected ? (rejections.get(key) ?? 0) + 1 : 0;
    rejections.set(key, times);
    // If an earlier request had succeeded, the server would have returned its result instead.
    const isOver = times >= mostRejections;
    if (!isOver && mayHaveMade(error, wasOnline || network.isOnline(), wasUnsure)) keepScan(scan);
    else dropScan(key);
    return { failure };
  }
}

const underWay = new Map<string, Promise<ScanOutcome>>();

/**
 * Sends the request for a scan once. The scan stays stored while the server may have carried it
 * out. `isAwaited`: whether the player waits for the result.
 */
export function askForScan(scan: PendingScan, isAwaited = () => true): Promise<ScanOutcome> {
  const key = scan.body.idempotencyKey;
  const request = underWay.get(key) ?? ask(scan, isAwaited).finally(() => underWay.delete(key));
  underWay.set(key, request);
  return request;
}

/**
 * Waits for the new token that a guest gets automatically. Resolves to false after a timeout or a
 * change of player.
 */
function tokenAfter(refused: string | null): Promise<boolean> {
  const { identity } = useSession.getState();
  return new Promise((resolve) => {
    const settle = () => {
      const session = useSession.getState();
      if (session.identity === identity && session.accessToken === refused) return;
      stop(session.identity === identity);
    };
    const unsubscribe = useSession.subscribe(settle);
    const timer = setTimeout(() => stop(false), renewalTimeoutMs);
    const stop = (isRenewed: boolean) => {
      unsubscribe();
      clearTimeout(timer);
      resolve(isRenewed);
    };
    settle();
  });
}

/**
 * Repeats the request until there is a response or a retry is pointless. Calls `isWanted` before
 * each retry.
 */
export async function insistOnScan(
  scan: PendingScan,
  isWanted: () => boolean,
): Promise<ScanOutcome> {
  const pauses = [...retryWaitsMs];
  let hasRenewed = false;
  for (;;) {
    const { accessToken, accountKind } = useSession.getState();
    const outcome = await askForScan(scan);
    if (!outcome || 'answer' in outcome) return outcome;
    const { failure } = outcome;
    if (failure.code === 'AUTH_REQUIRED' && accountKind === 'guest' && !hasRenewed) {
      hasRenewed = true;
      if (!(await tokenAfter(accessToken))) return outcome;
    } else {
      const pause = failure.autoRetryable ? pauses.shift() : undefined;
      if (pause === undefined) return outcome;
      await wait(pause);
    }
    if (!isWanted()) return null;
  }
}
