import { useSession } from '@/session/sessionStore';
import { isApiStatus } from './apiErrors';

/** True if the server has rejected the token, and the guest is not getting a new one now. */
const isTokenRefused = (error: unknown) =>
  isApiStatus(error, 401) && useSession.getState().guestStart !== 'pending';

/** At most two retries, and none after these status codes. */
const retryUnless =
  (...statuses: number[]) =>
  (retries: number, error: unknown): boolean =>
    retries < 2 && !isApiStatus(error, ...statuses) && !isTokenRefused(error);

/** For trades. */
export const noRetry = retryUnless(400, 403, 404, 409, 429);
/** For gifts and friends. */
export const noGiftRetry = retryUnless(400, 403, 404, 409, 410, 429);
