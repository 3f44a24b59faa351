import type { PouchSummary } from '@/contract/pouch';

/** Device and server clock can differ slightly. */
const marginMs = 1000;
/** Retry interval if the stone is late. */
const againMs = 60_000;
/** Browsers fire a timer at once if its delay is above 24.8 days. */
const longestMs = 24 * 60 * 60_000;

/**
 * Milliseconds until the pouch should be refetched for its next stone, or false if there is none.
 */
export function nextStoneReadMs(pouch: PouchSummary | null, nowMs: number): number | false {
  const dueMs = Date.parse(pouch?.nextHomeStoneAt ?? '');
  if (!pouch || pouch.full || Number.isNaN(dueMs)) return false;
  const leftMs = dueMs - nowMs + marginMs;
  return leftMs > 0 ? Math.min(leftMs, longestMs) : againMs;
}
