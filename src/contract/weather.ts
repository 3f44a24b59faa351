import { number, oneOf, type Read, record } from './reading.ts';

export const weatherNow = record({
  condition: oneOf(
    'CLEAR',
    'CLOUDY',
    'FOG',
    'DRIZZLE',
    'RAIN',
    'HEAVY_RAIN',
    'SNOW',
    'THUNDERSTORM',
    'UNKNOWN',
  ).or('UNKNOWN'),
  temperatureC: number.orNull,
});
export type WeatherNow = Read<typeof weatherNow>;
export type WeatherCondition = WeatherNow['condition'];
