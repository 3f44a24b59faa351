import type { PouchSummary } from '@/contract/pouch';

/** Phone and server do not agree on the second. */
const marginMs = 1000;
/** When the stone was due and is not there yet. */
const againMs = 60_000;
/** A timer cannot wait longer than some weeks. */
const longestMs = 24 * 60 * 60_000;

/** In how many milliseconds a pouch is worth reading again for its next stone; false when never. */
export function nextStoneReadMs(pouch: PouchSummary | null, nowMs: number): number | false {
  const dueMs = Date.parse(pouch?.nextHomeStoneAt ?? '');
  if (!pouch || pouch.full || Number.isNaN(dueMs)) return false;
  const leftMs = dueMs - nowMs + marginMs;
  return leftMs > 0 ? Math.min(leftMs, longestMs) : againMs;
}
