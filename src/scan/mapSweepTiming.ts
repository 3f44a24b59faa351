import { formatNumber } from '@/i18n/formatNumber';

/** Width of the moving bar in the sheet's reading row, as a fraction of its track. */
export const SWEEP_RUNNER_RATIO = 0.08;

/**
 * How long to delay a response so that the map's sweep runs for at least one period. Never returns
 * more than one period, whatever the two times are.
 */
export function latchHoldMs(startedAt: number, now: number, sweepMs: number): number {
  if (!Number.isFinite(startedAt) || !Number.isFinite(now)) return 0;
  return Math.min(sweepMs, Math.max(0, startedAt + sweepMs - now));
}

/** The end of the sweep period in which the latch began. */
export function sweepEndsAtMs(startedAt: number, latchedAt: number, periodMs: number): number {
  const periods = Math.floor(Math.max(0, latchedAt - startedAt) / periodMs);
  return startedAt + (periods + 1) * periodMs;
}

export const sweepSecondsText = (ms: number, lang: string): string =>
  formatNumber(Math.max(0, ms) / 1000, lang, 1);
