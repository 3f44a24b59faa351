/** An administrator's switch on the phone and the range in metres that the server grants for it. */
type RelaxedRange = { enabled: boolean; grantedRangeM: number | null };

export const isRelaxedRangeGranted = (rangeM: number | null): rangeM is number =>
  rangeM !== null && Number.isFinite(rangeM) && rangeM > 0;

export const isRelaxedRangeActive = ({ enabled, grantedRangeM }: RelaxedRange): boolean =>
  enabled && isRelaxedRangeGranted(grantedRangeM);
