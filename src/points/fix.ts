export type FixSource = 'gps' | 'lastKnown' | 'ip';

/** Source and accuracy of the player's position. */
export type FixMeta = {
  source: FixSource;
  accuracyM: number | null;
  mocked: boolean;
  headingDeg: number | null;
};

export type FixSignals = { accuracyM?: number; mocked?: true };

const FIX_TRUST_MAX_ACCURACY_M = 75;

/** True if the position is good enough to scan. */
export function isFixTrustworthy(fix: FixMeta | null): boolean {
  if (!fix || fix.source === 'ip') return false;
  return fix.accuracyM === null || fix.accuracyM <= FIX_TRUST_MAX_ACCURACY_M;
}

/** The position's quality as request fields. */
export function fixSignals(fix: FixMeta | null): FixSignals {
  const signals: FixSignals = {};
  if (fix?.accuracyM != null && Number.isFinite(fix.accuracyM)) {
    signals.accuracyM = Math.round(fix.accuracyM);
  }
  if (fix?.mocked) signals.mocked = true;
  return signals;
}
