import { steadyNow } from '@/platform/clock/clock';

/** How far the server's clock is ahead of the app's. Players set that of their phone as they like. */
let aheadMs = 0;

/** `date`: an answer's header of that name. */
export function noteServerTime(date: string | null): void {
  const serverMs = Date.parse(date ?? '');
  if (!Number.isNaN(serverMs)) aheadMs = serverMs - steadyNow();
}

/** The moment on the server's clock, to the second: for times that the server has named. */
export const serverNowMs = (): number => steadyNow() + aheadMs;
