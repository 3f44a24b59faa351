import { monotonicNow } from '@/platform/clock/clock';

/**
 * How far the server's clock is ahead of the app's monotonic clock. The device clock is not used,
 * since players can change it.
 */
let aheadMs = 0;

/** `date` is the `Date` header of a response. */
export function noteServerTime(date: string | null): void {
  const serverMs = Date.parse(date ?? '');
  if (!Number.isNaN(serverMs)) aheadMs = serverMs - monotonicNow();
}

/**
 * The server's current time, accurate to a second. Use it to compare with timestamps from the
 * server.
 */
export const serverNowMs = (): number => monotonicNow() + aheadMs;
