import type { Translate } from './translate';
import { writtenNumber } from './writtenNumber';

/** In whole degrees. What rounds to 0 has no sign. */
export const wholeDegrees = (temperatureC: number, lang: string): string =>
  writtenNumber(Math.round(temperatureC) || 0, lang, 0);

export const celsiusText = (t: Translate, temperatureC: number, lang: string): string =>
  t('pointRefresh.unit.celsius', { value: wholeDegrees(temperatureC, lang) });
