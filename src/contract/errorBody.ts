import { anything, id, moment, number, type Read, record, text, word } from './reading.ts';

/** The body of every answer outside 200 to 299. The code decides, not the status. */
export const apiErrorBody = record(() => ({
  error: text.optional,
  message: text.optional,
  /** What was rejected, with BAD_BODY. */
  details: anything.optional,
  /** With LOGIN_REQUIRED: what the player was refused, repeated once they have signed in. */
  retry: record({
    action: word.needed,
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
  /** With TRAVEL_IMPLAUSIBLE: when the next scan is allowed. */
  availableAt: moment.optional,
  /** With a refused share upload. */
  fallbackLink: text.optional,
  /** With TRADE_TOO_EARLY. */
  daysLeft: number.optional,
  /** With TRADE_PAIR_TAKEN: "partnerLimit", "pairToday" or another. */
  reason: text.optional,
  /** With SAMPLE_TRADED. */
  tradeId: id.optional,
}));
export type ApiErrorBody = Read<typeof apiErrorBody>;
