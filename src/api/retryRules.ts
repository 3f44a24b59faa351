import { isApiStatus } from './apiErrors';

/** At most two retries, and none after these status codes. */
export const retryUnless =
  (...statuses: number[]) =>
  (retries: number, error: unknown): boolean =>
    retries < 2 && !isApiStatus(error, ...statuses);

/** For trades. */
export const noRetry = retryUnless(400, 403, 404, 409, 429);
/** For gifts and friends. */
export const noGiftRetry = retryUnless(400, 403, 404, 409, 410, 429);
