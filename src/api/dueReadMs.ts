/** Device and server clock can differ slightly. */
const marginMs = 1000;
/** Retry interval if the server is late. */
const againMs = 60_000;
/** Browsers fire a timer at once if its delay is above 24.8 days. */
const longestMs = 24 * 60 * 60_000;

/**
 * Milliseconds until a query should be refetched because something will be ready at the time `due`.
 * False if there is no such time.
 */
export function dueReadMs(due: string | null | undefined, nowMs: number): number | false {
  const leftMs = Date.parse(due ?? '') - nowMs + marginMs;
  if (Number.isNaN(leftMs)) return false;
  return leftMs > 0 ? Math.min(leftMs, longestMs) : againMs;
}
