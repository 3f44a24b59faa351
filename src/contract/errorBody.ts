import { anything, type Infer, id, moment, nonEmptyText, number, object, text } from './schema.ts';

/** The body of every error response. `error` is a code such as "LOGIN_REQUIRED". */
export const apiErrorBody = object(() => ({
  error: text.optional,
  message: text.optional,
  /** With BAD_BODY: the invalid fields. */
  details: anything.optional,
  /** With LOGIN_REQUIRED: the rejected action, which the app repeats after sign-in. */
  retry: object({
    action: nonEmptyText.required,
    mapPointId: id.optional,
    stoneId: id.optional,
    partnerSampleId: id.optional,
    sampleId: id.optional,
    cardId: id.optional,
  }).optional,
  retryAfterSec: number.optional,
  /** With OUT_OF_RANGE. */
  distanceMeters: number.optional,
  radiusMeters: number.optional,
  /** With TRAVEL_IMPLAUSIBLE: the time of the next allowed scan. */
  availableAt: moment.optional,
  /** With a rejected share upload. */
  fallbackLink: text.optional,
  /** With TRADE_TOO_EARLY. */
  daysLeft: number.optional,
  /** With TRADE_PAIR_TAKEN: "partnerLimit", "pairToday" or another. */
  reason: text.optional,
  /** With SAMPLE_TRADED. */
  tradeId: id.optional,
}));
export type ApiErrorBody = Infer<typeof apiErrorBody>;
