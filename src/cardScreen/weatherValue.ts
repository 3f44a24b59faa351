import type { WeatherNow } from '@/contract/weather';
import { celsiusText } from '@/i18n/celsiusText';
import { firstLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

/** The known parts of a find's weather, or null if there are none. */
export function weatherValue(
  t: Translate,
  weather: WeatherNow | null | undefined,
  language: string,
): string | null {
  if (!weather) return null;
  const { condition: code, temperatureC } = weather;
  const condition = firstLabel(t, [`weatherStamp.condition.${code}`, `weather.chip.${code}`]);
  if (!Number.isFinite(temperatureC)) return code === 'UNKNOWN' ? null : condition;
  const temp = celsiusText(t, Number(temperatureC), language);
  return condition ? t('weatherStamp.value', { condition, temp }) : temp;
}
