/**
 * Whether a moment that was noted by the phone's date is no longer ago than that. For what outlives the run: where
 * the date was set back since, the moment seems to be still to come, and may be long ago.
 */
export const isWithin = (spanMs: number, dateMs: number, nowMs: number): boolean =>
  dateMs <= nowMs && nowMs - dateMs < spanMs;
