import { api } from '@/api/api';
import { PlayerChangedError } from '@/api/apiErrors';
import type { ScanAnswer } from '@/contract/scan';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { dropScan, isScanKept, type KeptScan, keepScan } from './keptScansFile';
import { classifyScanError, type ScanFailure } from './scanFailure';

/** Null when the player has gone who asked. */
export type ScanOutcome = { answer: ScanAnswer } | { failure: ScanFailure } | null;

const retryWaitsMs = [900, 2200];
const renewalTimeoutMs = 20_000;

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** The server has looked the key up, and has not made the scan. Other refusals say nothing of an earlier try. */
const settled = new Set<ScanFailure['code']>([
  'MAP_POINT_REQUIRED',
  'MAP_POINT_NOT_FOUND',
  'OUT_OF_RANGE',
  'TRAVEL_IMPLAUSIBLE',
  'IDEMPOTENCY_KEY_REUSED',
  'BAD_BODY',
  'LOGIN_REQUIRED',
]);

/** Whether the server may have made a scan that was asked for like this. */
function mayHaveMade(failure: ScanFailure, wasHeard: boolean, wasUnsure: boolean): boolean {
  if (settled.has(failure.code)) return false;
  return wasUnsure || (wasHeard && failure.outcomeUnknown && failure.code !== 'RATE_LIMITED');
}

async function ask(scan: KeptScan): Promise<ScanOutcome> {
  const key = scan.body.idempotencyKey;
  const wasUnsure = isScanKept(key);
  const wasOnline = network.isOnline();
  // Before it is sent: the app may be closed while the request is on its way.
  if (wasOnline) keepScan(scan);
  try {
    return { answer: await api.scan(scan.body, { isNews: true }) };
  } catch (error) {
    if (error instanceof PlayerChangedError) return null;
    const failure = classifyScanError(error);
    if (mayHaveMade(failure, wasOnline || network.isOnline(), wasUnsure)) keepScan(scan);
    else dropScan(key);
    return { failure };
  }
}

const underWay = new Map<string, Promise<ScanOutcome>>();

/** Asks the server for a scan once. It stays kept while the server may have made it. */
export function askForScan(scan: KeptScan): Promise<ScanOutcome> {
  const key = scan.body.idempotencyKey;
  const request = underWay.get(key) ?? ask(scan).finally(() => underWay.delete(key));
  underWay.set(key, request);
  return request;
}

/** A guest whose token was refused gets another by itself. Resolves once it is there, or never will be. */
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

/** Asks until the answer is there or nothing more helps. `isWanted` is asked before every further try. */
export async function insistOnScan(scan: KeptScan, isWanted: () => boolean): Promise<ScanOutcome> {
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
