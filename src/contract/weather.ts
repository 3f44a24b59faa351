import { number, oneOf, type Read, record } from './reading.ts';

const weatherCondition = oneOf(
  'CLEAR',
  'CLOUDY',
  'FOG',
  'DRIZZLE',
  'RAIN',
  'HEAVY_RAIN',
  'SNOW',
  'THUNDERSTORM',
  'UNKNOWN',
);
export type WeatherCondition = Read<typeof weatherCondition>;

export const weatherNow = record({
  condition: weatherCondition.orNew.or('UNKNOWN'),
  temperatureC: number.orNull,
});
export type WeatherNow = Read<typeof weatherNow>;
