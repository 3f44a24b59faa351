import { isApiStatus } from '@/api/apiErrors';

/** At most two retries, and none after these status codes. */
const retryUnless =
  (...statuses: number[]) =>
  (retries: number, error: unknown): boolean =>
    retries < 2 && !isApiStatus(error, ...statuses);

export const noTradeRetry = retryUnless(400, 403, 404, 409, 429);
export const noGiftRetry = retryUnless(400, 403, 404, 409, 410, 429);
