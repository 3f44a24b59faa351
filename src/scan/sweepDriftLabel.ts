import type { PaleoDrift } from '@/contract/mapPoints';
import type { KeySuffix, TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import { sweepDriftMinKm } from '@/tokens/sweep';

/**
 * The translation key and parameters of the text about where the land was when its layer formed.
 */
export type SweepDriftLabel = {
  key: 'scan.sweep.drift.unmoved' | 'scan.sweep.drift.magnitude' | 'scan.sweep.drift.value';
  distanceKm: number | null;
  magnitudeKey: TextKey | null;
  directionKey: TextKey | null;
};

export function oneSignificantKm(km: number): number {
  if (!(km > 0)) return 0;
  const step = 10 ** Math.floor(Math.log10(km));
  return Math.round(km / step) * step;
}

function magnitudeOf(km: number): KeySuffix<'scan.sweep.drift.km'> {
  if (km < 1000) return 'hundreds';
  return km < 10_000 ? 'thousands' : 'manyThousands';
}

export function sweepDriftLabel(drift: PaleoDrift | null | undefined): SweepDriftLabel | null {
  if (!drift) return null;
  const km = drift.distanceM / 1000;
  if (!(km >= sweepDriftMinKm)) {
    const none = { distanceKm: null, magnitudeKey: null, directionKey: null };
    return { key: 'scan.sweep.drift.unmoved', ...none };
  }
  const directionKey = `paleoDir.${drift.direction}` as const;
  // Show only the order of magnitude if the position is a rough estimate.
  if (drift.deepTime || drift.extrapolated) {
    const magnitudeKey = `scan.sweep.drift.km.${magnitudeOf(km)}` as const;
    return { key: 'scan.sweep.drift.magnitude', distanceKm: null, magnitudeKey, directionKey };
  }
  const distanceKm = oneSignificantKm(km);
  return { key: 'scan.sweep.drift.value', distanceKm, magnitudeKey: null, directionKey };
}

export const driftParams = (
  t: Translate,
  { distanceKm, magnitudeKey, directionKey }: SweepDriftLabel,
) => ({
  distance: distanceKm === null ? '' : t('map.target.distanceKm', { value: distanceKm }),
  magnitude: magnitudeKey ? t(magnitudeKey) : '',
  direction: directionKey ? t(directionKey) : '',
});
