import { formatNumber } from './formatNumber';
import type { Translate } from './translate';

/** Rounds to whole degrees, and avoids "-0". */
export const wholeDegrees = (temperatureC: number, lang: string): string =>
  formatNumber(Math.round(temperatureC) || 0, lang, 0);

export const celsiusText = (t: Translate, temperatureC: number, lang: string): string =>
  t('pointRefresh.unit.celsius', { value: wholeDegrees(temperatureC, lang) });
