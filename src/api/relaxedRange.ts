/**
 * The administrator's switch for a longer scan range, and the range in metres that the server
 * allows.
 */
type RelaxedRange = { enabled: boolean; grantedRangeM: number | null };

export const isRelaxedRangeGranted = (rangeM: number | null): rangeM is number =>
  rangeM !== null && Number.isFinite(rangeM) && rangeM > 0;

export const isRelaxedRangeActive = ({ enabled, grantedRangeM }: RelaxedRange): boolean =>
  enabled && isRelaxedRangeGranted(grantedRangeM);

/** Sent only with a token, since the server grants the range to a player. */
export const relaxedRangeHeaderValue = ({
  authorized,
  anonymous,
  ...range
}: RelaxedRange & { authorized: boolean; anonymous: boolean }): string | null =>
  authorized && !anonymous && isRelaxedRangeActive(range) ? '1' : null;
