import { ctaScanPointId, type MapCtaState } from '@/points/mainButton';
import type { ScanFailure } from '@/scan/scanFailure';

/** A failed scan that the main button explains, and until when it disables the button. */
export type CtaRefusal = { code: ScanFailure['code']; pointId: string; until: number | null };

function waitMs({ retryAfterSec, availableAt }: ScanFailure, serverMs: number): number | null {
  if (retryAfterSec !== null) return retryAfterSec * 1000;
  return availableAt === null ? null : Date.parse(availableAt) - serverMs;
}

/** `serverMs` is the current time on the server's clock, which `availableAt` refers to. */
export function ctaRefusalOf(
  failure: ScanFailure,
  pointId: string | null,
  nowMs: number,
  serverMs = nowMs,
): CtaRefusal | null {
  const { code } = failure;
  if (pointId === null || code === 'NETWORK' || code === 'LOGIN_REQUIRED') return null;
  const wait = waitMs(failure, serverMs);
  const holds = wait !== null && Number.isFinite(wait) && wait > 0;
  return { code, pointId, until: holds ? nowMs + wait : null };
}

export function ctaRefusalApplies(
  refusal: CtaRefusal | null,
  state: MapCtaState,
  nowMs?: number,
): { refusal: CtaRefusal; blocked: boolean } | null {
  if (!refusal || ctaScanPointId(state) !== refusal.pointId) return null;
  const { until } = refusal;
  const over = until !== null && nowMs !== undefined && nowMs >= until;
  return over ? null : { refusal, blocked: until !== null };
}
