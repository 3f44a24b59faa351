/** An administrator's switch on the phone and the range in metres that the server grants for it. */
type RelaxedRange = { enabled: boolean; grantedRangeM: number | null };

export const isRelaxedRangeGranted = (rangeM: number | null): rangeM is number =>
  rangeM !== null && Number.isFinite(rangeM) && rangeM > 0;

export const isRelaxedRangeActive = ({ enabled, grantedRangeM }: RelaxedRange): boolean =>
  enabled && isRelaxedRangeGranted(grantedRangeM);

/** Only the player whom the server knows by the request asks for the wider range. */
export const relaxedRangeHeaderValue = ({
  authorized,
  anonymous,
  ...range
}: RelaxedRange & { authorized: boolean; anonymous: boolean }): string | null =>
  authorized && !anonymous && isRelaxedRangeActive(range) ? '1' : null;
