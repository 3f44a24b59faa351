import { writtenNumber } from '@/i18n/writtenNumber';

/** The running bar of the sheet's reading row, as a share of its track. */
export const SWEEP_RUNNER_RATIO = 0.08;

/**
 * How long an answer still waits, so that the map's sweep runs at least one whole period. Never longer
 * than that: the phone's clock may have been set back since.
 */
export function latchHoldMs(startedAt: number, now: number, sweepMs: number): number {
  if (!Number.isFinite(startedAt) || !Number.isFinite(now)) return 0;
  return Math.min(sweepMs, Math.max(0, startedAt + sweepMs - now));
}

/** The end of the sweep period in which the latch came. */
export function sweepEndsAtMs(startedAt: number, latchedAt: number, periodMs: number): number {
  const periods = Math.floor(Math.max(0, latchedAt - startedAt) / periodMs);
  return startedAt + (periods + 1) * periodMs;
}

export const sweepSecondsText = (ms: number, lang: string): string =>
  writtenNumber(Math.max(0, ms) / 1000, lang, 1);
