import type { ScanCoverage } from '@/contract/mapPoints';
import { compassEighth } from '@/foundation/compassPoint';
import { formatNumber } from '@/i18n/formatNumber';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

type CoverageParts = { underfoot: string | null; nearLayer: string | null };

const leastKm = 0.1;

export function coverageDirectionKey(bearingDeg: number): TextKey {
  return `coverage.direction.${compassEighth(bearingDeg)}`;
}

export function coverageDistance(t: Translate, km: number, lang: string): string {
  const value = formatNumber(Math.max(leastKm, km), lang, 0, 1);
  return t('map.target.distanceKm', { value });
}

/** Describes what the geological map contains here, and where the nearest mapped layer is. */
export function coverageParts(
  t: Translate,
  coverage: ScanCoverage | null | undefined,
  lang: string,
): CoverageParts {
  if (!coverage) return { underfoot: null, nearLayer: null };
  const { step, nearKm, bearingDeg } = coverage;
  const nearStep = step === 'NEAR_LAYER';
  const plainStep = nearStep || step == null;
  let nearLayer: string | null = null;
  if (nearStep && nearKm !== null) {
    const distance = coverageDistance(t, nearKm, lang);
    const direction = bearingDeg === null ? '' : t(coverageDirectionKey(bearingDeg));
    nearLayer = t('coverage.nearLayer', { distance, direction }).trim();
  }
  return { underfoot: underfootText(t, coverage, plainStep), nearLayer };
}

function underfootText(t: Translate, { reason, rock }: ScanCoverage, plainStep: boolean) {
  if (reason === 'FOSSIL_FREE') {
    const name = optionalLabel(t, rock && `coverage.rock.${rock}`);
    return name && t('coverage.fossilFree', { rock: name });
  }
  if (!plainStep) return null;
  if (reason === 'EMPTY') return t('coverage.emptyHere');
  return reason === 'NO_AGE' ? t('coverage.noAgeHere') : null;
}

/** The same as one text of at most two lines; null if there is nothing to show. */
export function coverageLine(
  t: Translate,
  coverage: ScanCoverage | null | undefined,
  lang: string,
): string | null {
  const { underfoot, nearLayer } = coverageParts(t, coverage, lang);
  return [underfoot, nearLayer].filter(Boolean).join('\n') || null;
}
