import { ApiError, NetworkError } from '@/api/apiErrors';
import { secondsMessage } from '@/i18n/durations';
import { type LogMessage, translateLogMessage } from '@/i18n/logMessage';
import type { Translate } from '@/i18n/translate';
import { searchRadiusReadout, targetDistanceReadout } from '@/points/distanceReadout';

type Tone = 'fault' | 'plain';
type CodeTraits = { key: string; tone: Tone; unknown?: boolean; retried?: boolean };

/**
 * Each error code of the server: its text, whether the scan may have been carried out, and whether a
 * retry may help.
 */
const serverCodes = {
  MAP_POINT_REQUIRED: { key: 'mapPointRequired', tone: 'fault' },
  MAP_POINT_NOT_FOUND: { key: 'mapPointNotFound', tone: 'fault' },
  OUT_OF_RANGE: { key: 'outOfRange', tone: 'plain' },
  TRAVEL_IMPLAUSIBLE: { key: 'travelImplausible', tone: 'plain' },
  IDEMPOTENCY_KEY_REUSED: { key: 'idempotencyKeyReused', tone: 'fault' },
  SCAN_IN_PROGRESS: { key: 'scanInProgress', tone: 'plain', unknown: true, retried: true },
  SCAN_CONFLICT: { key: 'scanConflict', tone: 'plain', unknown: true, retried: true },
  BAD_BODY: { key: 'badBody', tone: 'fault' },
  RATE_LIMITED: { key: 'rateLimited', tone: 'plain', unknown: true },
  LOGIN_REQUIRED: { key: 'authRequired', tone: 'plain' },
} satisfies Record<string, CodeTraits>;

/** The same for errors without a code of the server. */
const codes = {
  ...serverCodes,
  AUTH_REQUIRED: { key: 'authRequired', tone: 'fault' },
  KEY_MISSING: { key: 'keyMissing', tone: 'fault' },
  NETWORK: { key: 'network', tone: 'fault', unknown: true, retried: true },
  SERVER: { key: 'server', tone: 'fault', unknown: true, retried: true },
  UNKNOWN: { key: 'unknown', tone: 'fault' },
} satisfies Record<string, CodeTraits>;

type ScanFailureCode = keyof typeof codes;

const isServerCode = (code: string | null): code is keyof typeof serverCodes =>
  code !== null && Object.hasOwn(serverCodes, code);

/** True if the server confirms with this code that it has not carried out the scan. */
export function confirmsNoScan(code: string | null): boolean {
  const traits: CodeTraits | null = isServerCode(code) ? serverCodes[code] : null;
  return traits !== null && !traits.unknown;
}

const SCAN_KEY_MISSING = 'KEY_MISSING';
const SCAN_AUTH_REQUIRED = 'AUTH_REQUIRED';

export type ScanFailure = {
  code: ScanFailureCode;
  distanceMeters: number | null;
  radiusMeters: number | null;
  retryAfterSec: number | null;
  availableAt: string | null;
  /**
   * The server may have carried out the scan, so the next attempt must use the same idempotency
   * key.
   */
  outcomeUnknown: boolean;
  autoRetryable: boolean;
  debugMessage: string;
};

/** "AUTH_REQUIRED" from the server means that the request arrived without its token. */
export function resolveScanAuthFailure(code: string | null) {
  return code === 'AUTH_REQUIRED' ? SCAN_KEY_MISSING : SCAN_AUTH_REQUIRED;
}

function codeOf(error: unknown): ScanFailureCode {
  if (error instanceof NetworkError) return 'NETWORK';
  if (!(error instanceof ApiError)) return 'UNKNOWN';
  if (isServerCode(error.code)) return error.code;
  if (error.status === 401) return resolveScanAuthFailure(error.code);
  if (error.status === 429) return 'RATE_LIMITED';
  return error.status >= 500 ? 'SERVER' : 'UNKNOWN';
}

export function classifyScanError(error: unknown): ScanFailure {
  const code = codeOf(error);
  const traits: CodeTraits = codes[code];
  const answer = error instanceof ApiError ? error : null;
  return {
    code,
    distanceMeters: answer?.num('distanceMeters') ?? null,
    radiusMeters: answer?.num('radiusMeters') ?? null,
    retryAfterSec: answer?.num('retryAfterSec') ?? null,
    availableAt: answer?.str('availableAt') ?? null,
    // An unreadable response may belong to a scan that was carried out.
    outcomeUnknown: traits.unknown ?? answer === null,
    autoRetryable: traits.retried ?? false,
    debugMessage: error instanceof Error ? error.message : String(error),
  };
}

function secondsToWait({ retryAfterSec, availableAt }: ScanFailure, nowMs: number): number | null {
  if (retryAfterSec !== null) return retryAfterSec;
  if (availableAt === null) return null;
  return Math.max(0, Math.round((Date.parse(availableAt) - nowMs) / 1000));
}

/**
 * The text of the failure, as the journal stores it. Texts that name a wait have a shorter form for
 * responses without a duration.
 */
export function scanFailureMessage(
  failure: ScanFailure,
  lang: string,
  nowMs = Date.now(),
): LogMessage {
  const params: NonNullable<LogMessage['params']> = {};
  const seconds = secondsToWait(failure, nowMs);
  const timed = seconds !== null && Number.isFinite(seconds);
  if (timed) params.time = secondsMessage(seconds);
  if (failure.distanceMeters !== null) {
    const { key, value } = targetDistanceReadout(failure.distanceMeters, lang);
    params.distance = { key, params: { value } };
  }
  if (failure.radiusMeters !== null) {
    const { key, value } = searchRadiusReadout(failure.radiusMeters, lang);
    params.radius = { key, params: { value } };
  }
  return { key: `scan.error.${sentence(failure, timed)}`, params, fallback: failure.code };
}

/** Use the shorter sentence if the response lacks the numbers for the long one. */
function sentence(failure: ScanFailure, timed: boolean): string {
  const { key } = codes[failure.code];
  const needsTime = failure.code === 'RATE_LIMITED' || failure.code === 'TRAVEL_IMPLAUSIBLE';
  const lacksPlace = failure.distanceMeters === null || failure.radiusMeters === null;
  const incomplete = (needsTime && !timed) || (failure.code === 'OUT_OF_RANGE' && lacksPlace);
  return incomplete ? `${key}Plain` : key;
}

export function scanFailureTone({ code }: ScanFailure): Tone {
  return codes[code].tone;
}

export function localizeScanFailure(failure: ScanFailure, t: Translate, lang: string): string {
  return translateLogMessage(t, scanFailureMessage(failure, lang));
}
