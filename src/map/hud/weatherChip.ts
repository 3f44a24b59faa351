import { isKnownCode } from '@/contract/unknownCode';
import type { WeatherCondition, WeatherNow } from '@/contract/weather';
import type { Glyph } from '@/foundation/ui/iconNames';
import { celsiusText, wholeDegrees } from '@/i18n/celsiusText';
import type { Translate } from '@/i18n/translate';

/** Weather that changes points or the look of the landscape. */
export type WeatherChipKind = 'snow' | 'fog' | 'rain' | 'frost';

const WEATHER_CHIP_FROST_BELOW_C = 0;

const kinds: Record<WeatherCondition, WeatherChipKind | null> = {
  CLEAR: null,
  CLOUDY: null,
  SNOW: 'snow',
  FOG: 'fog',
  DRIZZLE: 'rain',
  RAIN: 'rain',
  HEAVY_RAIN: 'rain',
  THUNDERSTORM: 'rain',
  UNKNOWN: null,
};

const isMeasured = (temperatureC: number | null): temperatureC is number =>
  Number.isFinite(temperatureC);

/** Null for all other weather, which has no chip. */
export function weatherChipKind(weather: WeatherNow | null): WeatherChipKind | null {
  if (!weather) return null;
  const { condition, temperatureC } = weather;
  const isFrost = isMeasured(temperatureC) && temperatureC < WEATHER_CHIP_FROST_BELOW_C;
  return (isKnownCode(condition, kinds) ? kinds[condition] : null) ?? (isFrost ? 'frost' : null);
}

type WeatherGlyphSpec = Glyph;

const glyphs: Record<WeatherChipKind, WeatherGlyphSpec> = {
  rain: 'ion:rainy',
  snow: 'ion:snow',
  fog: 'mci:weather-fog',
  frost: 'ion:thermometer',
};

export const weatherChipGlyph = (kind: WeatherChipKind): WeatherGlyphSpec => glyphs[kind];

export const weatherChipTemp = (temperatureC: number | null, lang: string): string | null =>
  isMeasured(temperatureC) ? `${wholeDegrees(temperatureC, lang)}°` : null;

/** Describes the weather and its effect on the points nearby. */
export function plateEffect(
  t: Translate,
  kind: WeatherChipKind,
  temperatureC: number | null,
  lang: string,
): string {
  if (!isMeasured(temperatureC)) return t(`weather.chip.${kind}`);
  return t(`weather.sheet.${kind}`, { temp: celsiusText(t, temperatureC, lang) });
}
