/**
 * Whether a stored timestamp is less than `spanMs` old. A timestamp in the future returns false:
 * the device clock was set back, so its age is unknown.
 */
export const isWithinLast = (spanMs: number, dateMs: number, nowMs: number): boolean =>
  dateMs <= nowMs && nowMs - dateMs < spanMs;
