/** What the player was refused, repeated once they have signed in. */
export type LoginRetry = { action: string; [param: string]: unknown };

/** The body of every answer outside 200 to 299. The code decides, not the status. */
export type ApiErrorBody = {
  error?: string;
  message?: string;
  /** What was rejected, with BAD_BODY. */
  details?: unknown;
  /** With LOGIN_REQUIRED. */
  retry?: LoginRetry;
  retryAfterSec?: number;
  /** With OUT_OF_RANGE. */
  distanceMeters?: number;
  radiusMeters?: number;
  /** With TRAVEL_IMPLAUSIBLE: when the next scan is allowed. */
  availableAt?: string;
  /** With a refused share upload. */
  fallbackLink?: string;
  /** With TRADE_TOO_EARLY. */
  daysLeft?: number;
  /** With TRADE_PAIR_TAKEN: "partnerLimit", "pairToday" or another. */
  reason?: string;
  /** With SAMPLE_TRADED. */
  tradeId?: string;
};
