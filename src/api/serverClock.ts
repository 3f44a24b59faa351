/** How far the server's clock is ahead of this phone's. Players set theirs as they like. */
let aheadMs = 0;

/** `date`: an answer's header of that name. */
export function noteServerTime(date: string | null, nowMs = Date.now()): void {
  const serverMs = Date.parse(date ?? '');
  if (!Number.isNaN(serverMs)) aheadMs = serverMs - nowMs;
}

/** The moment on the server's clock, to the second: for times that the server has named. */
export const serverNowMs = (): number => Date.now() + aheadMs;
