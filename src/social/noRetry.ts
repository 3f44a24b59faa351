import { ApiError } from '@/api/apiErrors';

/** Twice more at most, and never after one of these answers. */
const retryUnless =
  (...statuses: number[]) =>
  (retries: number, error: unknown): boolean =>
    retries < 2 && !(error instanceof ApiError && statuses.includes(error.status));

export const noTradeRetry = retryUnless(400, 403, 404, 409, 429);
export const noGiftRetry = retryUnless(400, 403, 404, 409, 410, 429);
